/*
 * Turns the results of login requests into dialogs and, once a login is complete, picks the page
 * to go to. Results pass a check of the login page's state first, so one that arrives after the
 * page was left has no effect here. Effects that end in a dialog or a navigation are declared with
 * dispatch: false and send any follow-up action through a facade. The way out prefers the
 * requested page, then the page somebody came from, then the app's own address, and clears the
 * remembered redirect as it goes.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, filter, map, merge, mergeMap, Observable, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { SsoService } from '@core/login/sso.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { PortalService } from '@core/portals/portal.service';
import { isFromPlatform, isToldByHttpLayer } from '@core/rest/request-failure';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { NavigationHistoryFacadeService } from '@core/routing/navigation-history/store/navigation-history-facade.service';
import { pathSegments } from '@core/routing/path-segments';
import { getRequestedUrl } from '@core/routing/requested-url';
import { AppPagePath, isUnprotectedPage, RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContainerService } from '@core/services/container.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { isServerFailure, showFailure } from '../login-failures';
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
  private readonly location = inject(Location);
  private readonly loginFacade = inject(LoginFacadeService);
  private readonly history = inject(NavigationHistoryFacadeService);
  private readonly portals = inject(PortalService);
  private readonly router = inject(Router);
  private readonly ssoService = inject(SsoService);
  private readonly toasts = inject(ToastService);

  /**
   * A login can also complete while the login page is closed. Without the filter, that would move
   * people away from the page they are on.
   */
  readonly authenticationComplete$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.completed),
        filter(() => this.isPageOpen()),
        tap(() => this.leaveAfterLogin()),
      ),
    { dispatch: false },
  );

  /** A visitor who went on without a login doesn't want that page after a later one. */
  readonly forgetRequestedPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LoginPageActions.leavePage),
      filter(() => !isUnprotectedPage(getRequestedUrl(this.router))),
      map(() => AuthenticationActions.setRedirectUrl({})),
    ),
  );

  readonly requestResetPasswordSuccessPopup$ = this.showOnPage(
    this.actions$.pipe(ofType(AuthenticationApiActions.requestResetPasswordSuccess)),
    () => this.dialogs.showSuccess({ message: 'REQUEST_RESET_PASSWORD_SUCCESS' }),
  );

  readonly requestVerificationEmailSuccessPopup$ = this.showOnPage(
    this.actions$.pipe(ofType(AuthenticationApiActions.requestVerificationEmailSuccess)),
    () => this.dialogs.showSuccess({ message: 'AUTHENTICATION_REQUEST_VERIFICATION_SUCCESS' }),
  );

  /**
   * The passcode message is kept for an answer from the platform that is neither passing trouble
   * nor already told by the HTTP layer. Any other error goes to showFailure, so a lost connection
   * isn't blamed on the passcode.
   */
  readonly submitPasscodeFailurePopup$ = this.showOnPage(
    this.actions$.pipe(ofType(AuthenticationApiActions.submitPasscodeFailure)),
    ({ error }) =>
      isFromPlatform(error) && !isPassingTrouble(error) && !isToldByHttpLayer(error)
        ? this.dialogs.showError({ message: 'AUTHENTICATION_SUBMIT_PASSCODE_FAILURE' })
        : showFailure(this.dialogs, error),
  );

  /**
   * The two groups differ in the filter: server failures are left out of the first, but shown for
   * the second.
   */
  readonly failurePopup$ = this.showOnPage(
    merge(
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.checkEmailAddressFailure,
          AuthenticationApiActions.loginFailure,
          AuthenticationApiActions.registerUserFailure,
        ),
        // The form itself tells of trouble with the server, in place of its fields.
        filter(({ error }) => !isServerFailure(error)),
      ),
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.requestResetPasswordFailure,
          AuthenticationApiActions.requestVerificationEmailFailure,
          AuthenticationApiActions.mfaSendEmailFailure,
          AuthenticationApiActions.mfaValidateFailure,
          AuthenticationApiActions.mfaCalibrateFailure,
          AuthenticationApiActions.getAuthenticatedPersonFailure,
        ),
      ),
    ),
    ({ error }) => showFailure(this.dialogs, error),
  );

  readonly ssoOpenLogin$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.ssoOpenLogin),
        tap(({ loginUrl }) => {
          // Noted before the provider's page opens, since opening it may unload the app. The
          // requested page goes first and the page somebody came from is the fallback, the same
          // order as in leaveAfterLogin.
          this.ssoService.noteDeparture(
            this.getAppName(),
            this.getRequestedPage() ?? this.getWayBack(),
            currentValue(this.authentication.getRedirectUser()),
          );
          void this.ssoService.open(loginUrl);
        }),
      ),
    { dispatch: false },
  );

  readonly backToPortal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LoginPageActions.backToPortal),
        tap(() => {
          // The name is read before resetApp, so that the reset can't take it away from the return
          // to the parent portal. Without a name there is no return.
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

  /**
   * Runs while the fields are being initialised, so actions$ has to be declared above the fields
   * that use it. mergeMap lets one dialog open without cancelling another, and catchError sits on
   * the inner stream, so a dialog that fails ends itself and not the effect.
   */
  private showOnPage<T>(news$: Observable<T>, show: (news: T) => Observable<unknown>) {
    return createEffect(
      () =>
        news$.pipe(
          filter(() => this.isPageOpen()),
          mergeMap((news) => show(news).pipe(catchError(() => EMPTY))),
        ),
      { dispatch: false },
    );
  }

  /** Who has left the page meanwhile is told nothing. */
  private isPageOpen(): boolean {
    // The page state is undefined unless the login page is open, so its presence is the whole
    // test.
    return !!currentValue(this.loginFacade.getLoginPageState());
  }

  private leaveAfterLogin(): void {
    // Has to be read before the next line clears the redirect address, which is one of its two
    // sources.
    const requested = this.getRequestedPage();
    this.authentication.dispatch(AuthenticationActions.setRedirectUrl({}));
    // Somebody who came back from a provider without a token isn't expected any longer.
    this.ssoService.takeDeparture(this.getAppName());
    // The toast is for people who asked for no particular page, and it needs a known person.
    if (!requested && currentValue(this.authentication.getAuthenticatedPerson())) {
      this.toasts.success('AUTHENTICATION_SUCCESS_TOAST_MESSAGE');
    }
    // With nothing requested and an empty history this is the app's name, for example 'demo'. If
    // the target equals the page below, going back replaces opening it.
    const target = requested ?? this.getWayBack() ?? this.getAppName();
    // A second entry of the same page would make the browser's Back do nothing once.
    if (target === this.getPageBelow()) this.location.back();
    else this.goToPage(target);
  }

  private getRequestedPage(): string | undefined {
    // A query parameter that occurs twice arrives as an array. Wrapping and flattening makes both
    // forms a list, of which the first value counts.
    const [requested] = [currentValue(this.routing.getQueryParam('redirect'))].flat();
    // An empty parameter counts as none, hence || and not ??; the address kept in the store is
    // used then.
    const target = requested || currentValue(this.authentication.getRedirectUrl());
    // A target counts only inside the current app and outside its login page. In the app 'demo', a
    // target whose first segment is 'other' gives undefined, and so does demo's login page, which
    // would lead straight back here.
    const [app, page] = pathSegments(target ?? '');
    return app === this.getAppName() && page !== RoutePath.login ? target : undefined;
  }

  /** The login page isn't in the history, so its newest entry is the page that somebody came from. */
  private getWayBack(): string | undefined {
    const page = currentValue(this.history.getCurrentState());
    // The url '/demo/library' with the params 'q=1' gives '/demo/library?q=1'. Without params the
    // bare url is returned, and without an entry undefined.
    return page?.params ? `${page.url}?${page.params}` : page?.url;
  }

  /** Where the browser's own Back leads from here, as far as that is known. */
  private getPageBelow(): string | undefined {
    const opening = this.router.lastSuccessfulNavigation();
    // Only a navigation started by code that added an entry puts the login page right above the
    // previous one. After the browser's Back or Forward, or with replaceUrl, the entry below is
    // unknown and the result is undefined.
    const isOnTop = opening?.trigger === 'imperative' && !opening.extras.replaceUrl;
    return isOnTop ? opening.previousNavigation?.finalUrl?.toString() : undefined;
  }

  private getAppName(): string {
    return currentValue(this.appCore.getAppName()) ?? '';
  }

  /** Takes the login page's place in the browser's history: nobody wants to come back to it. */
  private goToPage(url: string): void {
    this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [url], extras: { replaceUrl: true } }));
  }
}
