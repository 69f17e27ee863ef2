import { HttpInterceptorFn } from '@angular/common/http';
import { authInterceptor } from '@core/login/auth.interceptor';
import { EarlyAnswerInterceptor } from '@core/startup/early-answer.interceptor';
import { AcceptLanguageInterceptor } from './accept-language.interceptor';
import { AppHeadersInterceptor } from './app-headers.interceptor';
import { AuthRoutesRetryInterceptor } from './auth-routes-retry.interceptor';
import { DeviceIdInterceptor } from './device-id.interceptor';
import { ErrorDialogInterceptor } from './error-dialog.interceptor';
import { ForbiddenResponseInterceptor } from './forbidden-response.interceptor';
import { RetryInterceptor } from './retry.interceptor';
import { TimeLimitInterceptor } from './time-limit.interceptor';

/** Every request passes these from first to last, and its answer comes back from last to first. */
export const requestInterceptors: HttpInterceptorFn[] = [
  authInterceptor,
  AcceptLanguageInterceptor,
  RetryInterceptor,
  ErrorDialogInterceptor,
  ForbiddenResponseInterceptor,
  DeviceIdInterceptor,
  AppHeadersInterceptor,
  TimeLimitInterceptor,
  AuthRoutesRetryInterceptor,
  EarlyAnswerInterceptor,
];
