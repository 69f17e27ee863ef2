import { HttpErrorResponse, HttpHeaders, HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { from, of, switchMap, throwError } from 'rxjs';
import { getRequestKey } from './early-answers';

/**
 * Takes over a read that the page has begun, once. One that got no answer is made again; a refusal is handed to
 * the other interceptors like any other, which renew the login or wait before they ask again.
 */
export const EarlyAnswerInterceptor: HttpInterceptorFn = (request, next) => {
  const { earlyAnswers } = globalThis;
  const { headers, method, responseType, urlWithParams: url } = request;
  if (!earlyAnswers || method !== 'GET' || responseType !== 'json') return next(request);

  const key = getRequestKey(
    url,
    Object.fromEntries(headers.keys().map((name) => [name, headers.get(name)!])),
  );
  const answer = earlyAnswers.get(key);
  earlyAnswers.set(key, undefined);
  if (!answer) return next(request);

  return from(answer).pipe(
    switchMap((early) => {
      if (!early) return next(request);
      const { response, body } = early;
      const head = { url, status: response.status, headers: new HttpHeaders(response.headers) };
      return response.ok && body !== undefined
        ? of(new HttpResponse({ ...head, body }))
        : throwError(() => new HttpErrorResponse({ ...head, statusText: response.statusText, error: body }));
    }),
  );
};
