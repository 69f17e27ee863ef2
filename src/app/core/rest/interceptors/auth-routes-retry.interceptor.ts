import { HttpInterceptorFn } from '@angular/common/http';
import { defer } from 'rxjs';
import { retryWithBackoff } from '../retry-with-backoff';

const LOGIN_ROUTES = /\/(check-email|auth\/login|auth\/register)\//;

/** Nobody should be kept out of an event by a moment without a connection or a busy server. */
export const AuthRoutesRetryInterceptor: HttpInterceptorFn = (request, next) =>
  LOGIN_ROUTES.test(request.url)
    ? defer(() => next(request)).pipe(retryWithBackoff((status) => status === 0 || status >= 500))
    : next(request);
