import { HttpInterceptorFn } from '@angular/common/http';
import { defer } from 'rxjs';
import { retryWithBackoff } from '../retry-with-backoff';

const TOO_MANY_REQUESTS = 429;
const UNAVAILABLE = 503;

/** Deferred, so that each attempt passes the inner interceptors anew. */
export const RetryInterceptor: HttpInterceptorFn = (request, next) =>
  defer(() => next(request)).pipe(
    retryWithBackoff((status) => status === TOO_MANY_REQUESTS || status === UNAVAILABLE),
  );
