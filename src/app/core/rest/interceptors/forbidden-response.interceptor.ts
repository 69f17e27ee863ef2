import { HttpErrorResponse, HttpInterceptorFn } from '@angular/common/http';
import { inject, Injector } from '@angular/core';
import { tap } from 'rxjs';
import { AuthInterceptorActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { CurrentPersonService } from '@core/store/current-person.service';
import { currentValue } from '@core/store/current-value';
import { ApiUrls, isApiUrl } from '../api-urls';
import { IS_BACKGROUND } from '../background-request';
import { isFromPlatform, markAsTold } from '../request-failure';

/** Asks whether somebody may enter an app of a portal, or a networking room: "no" is an answer there. */
const ASKS_FOR_ENTRY = /\/(portal\/apps\/\d+\/authorize|mingla\/rooms\/\d+\/get-invite-token)\//;

export const ForbiddenResponseInterceptor: HttpInterceptorFn = (request, next) => {
  const injector = inject(Injector);
  const isTheirs = inject(CurrentPersonService).remember();
  return next(request).pipe(
    tap({
      error: (error: HttpErrorResponse) => {
        if (error.status !== 403 || !isFromPlatform(error)) return;
        if (!isApiUrl(request.url) || ASKS_FOR_ENTRY.test(request.url)) return;
        if (request.context.get(IS_BACKGROUND) || !isTheirs()) return;
        markAsTold(error);
        if (request.url.includes('/refresh-token/')) endLogin(injector, request.url, error);
        else tellOfRefusal(injector, request.method === 'GET');
      },
    }),
  );
};

/**
 * The server takes the login back. It is dropped at once: a sign-out through the API would use the refused
 * tokens again.
 */
function endLogin(injector: Injector, refreshUrl: string, error: HttpErrorResponse): void {
  const appCore = injector.get(AppCoreFacadeService);
  const appName = currentValue(appCore.getAppName());
  // The answer may concern an app that has been left since.
  if (!appName || refreshUrl !== ApiUrls.fullUrl(appName, '/refresh-token/')) return;
  injector.get(ToastService).error('UNAUTHORISED_TOAST_MESSAGE');
  appCore.dispatch(AuthInterceptorActions.refreshTokenFailure({ error }));
  appCore.dispatch(AppCoreActions.initialiseApp({ appName }));
}

/** What was refused when it was to be read may be the page itself. A write fails in place, with what was typed. */
function tellOfRefusal(injector: Injector, isRead: boolean): void {
  if (isRead && !currentValue(injector.get(NavigationHistoryService).canGoBack())) {
    injector.get(AppCoreFacadeService).dispatch(AppCoreActions.navigateHome());
  }
  injector.get(ToastService).error('UNAVAILABLE_RESOURCE');
}
