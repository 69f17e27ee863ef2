import { HttpInterceptorFn } from '@angular/common/http';
import { failWhenSilent, LONGEST_FILE_SILENCE_MS } from '../fail-when-silent';

/** Before the retries of a login in the list: what hangs isn't sent again, as the server may have got it. */
export const TimeLimitInterceptor: HttpInterceptorFn = (request, next) =>
  next(request.clone({ reportDownloadProgress: true })).pipe(
    failWhenSilent(request.url, request.responseType === 'json' ? undefined : LONGEST_FILE_SILENCE_MS),
  );
