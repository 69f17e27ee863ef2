import { HttpInterceptorFn } from '@angular/common/http';
import { authInterceptor } from '@auth/auth.interceptor';
import { earlyAnswerInterceptor } from '@core/startup/head-start/early-answer.interceptor';
import { acceptLanguageInterceptor } from './accept-language.interceptor';
import { appHeadersInterceptor } from './app-headers.interceptor';
import { authRoutesRetryInterceptor } from './auth-routes-retry.interceptor';
import { deviceIdInterceptor } from './device-id.interceptor';
import { errorDialogInterceptor } from './error-dialog.interceptor';
import { forbiddenResponseInterceptor } from './forbidden-response.interceptor';
import { retryInterceptor } from './retry.interceptor';
import { timeLimitInterceptor } from './time-limit.interceptor';

/** Every request passes these from first to last, and its answer comes back from last to first. */
export const requestInterceptors: HttpInterceptorFn[] = [
  authInterceptor,
  acceptLanguageInterceptor,
  retryInterceptor,
  errorDialogInterceptor,
  forbiddenResponseInterceptor,
  deviceIdInterceptor,
  appHeadersInterceptor,
  timeLimitInterceptor,
  authRoutesRetryInterceptor,
  earlyAnswerInterceptor,
];
