import { HttpInterceptorFn } from '@angular/common/http';
import { identity } from 'rxjs';
import { failWhenSilent, LONGEST_FILE_SILENCE_MS } from '../fail-when-silent';
import { readOnReturn } from '../read-on-return';

/** Outside the login's retries: what may have reached the server isn't sent again by itself. */
export const TimeLimitInterceptor: HttpInterceptorFn = (request, next) =>
  next(request.clone({ reportDownloadProgress: true })).pipe(
    failWhenSilent(request.url, request.responseType === 'json' ? undefined : LONGEST_FILE_SILENCE_MS),
    request.method === 'GET' ? readOnReturn() : identity,
  );
