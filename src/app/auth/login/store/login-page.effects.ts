import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { ActionCreator, Creator } from '@ngrx/store';
import { catchError, EMPTY, filter, mergeMap, Observable, tap } from 'rxjs';
import { PortalService } from '@content/portals/portal.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { AppRoutingFacadeService } from '@core/routing/app-routing-facade.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { pathSegments } from '@core/routing/path-segments';
import { AppPagePath, RoutePath } from '@core/routing/route-paths';
import { ContainerService } from '@core/services/container.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { AuthenticationActions, AuthenticationApiActions } from '@auth/store/authentication.actions';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import { LoginFacadeService } from './login-facade.service';
import { LoginPageActions } from './login-page.actions';

/** What the login page says about its requests, and where people go from it. */
@Injectable()
export class LoginPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly container = inject(ContainerService);
  private readonly dialogs = inject(DialogService);
  private readonly loginFacade = inject(LoginFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly portals = inject(PortalService);
  private readonly toasts = inject(ToastService);

  readonly authenticationComplete$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.completed),
        filter(() => this.isPageOpen()),
        tap(() => this.leaveAfterLogin()),
      ),
    { dispatch: false },
  );

  readonly requestResetPasswordSuccessPopup$ = this.showAfter(
    AuthenticationApiActions.requestResetPasswordSuccess,
    () => this.dialogs.showSuccess({ message: 'REQUEST_RESET_PASSWORD_SUCCESS' }),
  );

  readonly requestVerificationEmailSuccessPopup$ = this.showAfter(
    AuthenticationApiActions.requestVerificationEmailSuccess,
    () => this.dialogs.showSuccess({ message: 'AUTHENTICATION_REQUEST_VERIFICATION_SUCCESS' }),
  );

  readonly submitPasscodeFailurePopup$ = this.showAfter(AuthenticationApiActions.submitPasscodeFailure, () =>
    this.dialogs.showError({ message: 'AUTHENTICATION_SUBMIT_PASSCODE_FAILURE' }),
  );

  readonly getAuthenticatedPersonFailurePopup$ = this.showAfter(
    AuthenticationApiActions.getAuthenticatedPersonFailure,
    () => this.dialogs.showError({ message: 'ERROR_SOMETHING_WENT_WRONG' }),
  );

  readonly backToPortal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.backToPortal),
        tap(() => {
          const appName = currentValue(this.appCore.getAppName());
          this.container.resetApp();
          if (appName) this.portals.returnToParentPortal(appName);
        }),
      ),
    { dispatch: false },
  );

  readonly backToContainer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.backToContainer),
        tap(() => {
          this.container.resetApp();
          this.goToPage(AppPagePath.container);
        }),
      ),
    { dispatch: false },
  );

  private showAfter(action: ActionCreator<string, Creator>, show: () => Observable<unknown>) {
    return createEffect(
      () =>
        this.actions$.pipe(
          ofType(action),
          filter(() => this.isPageOpen()),
          mergeMap(() => show().pipe(catchError(() => EMPTY))),
        ),
      { dispatch: false },
    );
  }

  /** Whoever has left the page meanwhile is busy with something else. */
  private isPageOpen(): boolean {
    return !!currentValue(this.loginFacade.getLoginPageState());
  }

  private leaveAfterLogin(): void {
    const url_name = currentValue(this.appCore.getAppSettings())?.url_name ?? '';
    const [requested] = [currentValue(this.routing.getQueryParam('redirect'))].flat();
    const target = requested || currentValue(this.authentication.getRedirectUrl());
    if (target) {
      this.authentication.dispatch(AuthenticationActions.setRedirectUrl({}));
      const [app, page] = pathSegments(target);
      if (app === url_name && page !== RoutePath.login) return this.goToPage(target);
    }

    if (currentValue(this.history.canGoBack())) this.history.back();
    if (currentValue(this.authentication.getAuthenticatedPerson())) {
      this.toasts.success('AUTHENTICATION_SUCCESS_TOAST_MESSAGE');
    }
    this.goToPage(url_name);
  }

  /** Takes the login page's place in the browser's history: nobody wants to come back to it. */
  private goToPage(url: string): void {
    this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [url], extras: { replaceUrl: true } }));
  }
}
