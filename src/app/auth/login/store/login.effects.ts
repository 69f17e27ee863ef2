/*
 * Turns actions of the login, registration, passcode and password forms into API calls, and their
 * answers into success or failure actions. Most effects hand the call and both action creators to
 * the shared request helper. Login and registration go through openLogin instead, because an
 * answer that comes too late has still opened a login on the server. The flattening operator of
 * each effect decides what a repeated action does: switchMap lets the newest win, exhaustMap
 * ignores repeats while one is running, and concatMap queues them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { catchError, concatMap, exhaustMap, map, mergeMap, Observable, of, switchMap, takeUntil } from 'rxjs';
import { UserAuthInfo } from '@core/login/auth.models';
import { AuthenticationApiService } from '@core/login/authentication-api.service';
import { LoginEndService } from '@core/login/login-end.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { LoginStep } from '../login.models';
import { LoginFacadeService } from './login-facade.service';
import { LoginPageActions } from './login-page.actions';

/** The requests of the login, password and verification pages. It is loaded with them. */
@Injectable()
export class LoginEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly loginEnd = inject(LoginEndService);
  private readonly loginPage = inject(LoginFacadeService);
  private readonly request = injectAppRequest();

  /**
   * Asking again drops the earlier request, so an old list of providers can't overwrite a newer
   * one.
   */
  readonly appIdentityProviders$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.getAppIdentityProviders),
      switchMap(() =>
        this.request(
          (appName) => this.authenticationApi.getIdentityProviders(appName),
          (providers) => AuthenticationApiActions.getAppIdentityProvidersSuccess({ providers }),
          AuthenticationApiActions.getAppIdentityProvidersFailure,
        ),
      ),
    ),
  );

  /**
   * A newer address replaces the one being checked. takeUntil sits on the inner request: on the
   * outer stream, the first visitor to leave the page would end the effect for good.
   */
  readonly checkEmailAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.checkEmailAddress),
      switchMap(({ email }) =>
        this.request(
          (appName) => this.authenticationApi.checkEmailAddress(appName, email),
          (userEmailInfo) => AuthenticationApiActions.checkEmailAddressSuccess({ userEmailInfo }),
          AuthenticationApiActions.checkEmailAddressFailure,
        ).pipe(takeUntil(this.loginPage.givenUp$)),
      ),
    ),
  );

  /**
   * A second press while the first request is running is ignored, so one form can't open two
   * logins at once.
   */
  readonly loginGetToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.login),
      exhaustMap(({ email, password }) =>
        this.openLogin(
          (appName) => this.authenticationApi.login(appName, email, password),
          AuthenticationApiActions.loginFailure,
        ),
      ),
    ),
  );

  /**
   * Registering also logs people in, so the answer yields two actions: registerUserSuccess first,
   * then the same loginGetTokenSuccess as after a login.
   */
  readonly registerUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.registerUser),
      exhaustMap(({ email, password, firstName, lastName }) =>
        this.openLogin(
          (appName) => this.authenticationApi.register(appName, email, password, firstName, lastName),
          AuthenticationApiActions.registerUserFailure,
          AuthenticationApiActions.registerUserSuccess({ email, password }),
        ),
      ),
    ),
  );

  /**
   * The success action carries the name of the app that was asked, so the accepted passcode can be
   * tied to that app. The answer's body isn't used.
   */
  readonly submitPasscode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.submitPasscode),
      switchMap(({ passcode }) =>
        this.request(
          (appName) => this.authenticationApi.submitPasscode(appName, passcode),
          (_, appName) => AuthenticationApiActions.submitPasscodeSuccess({ appName, passcode }),
          AuthenticationApiActions.submitPasscodeFailure,
        ),
      ),
    ),
  );

  /**
   * The second factor comes before the passcode. Once it is validated, calibrated or dismissed,
   * the form asks for the passcode if one is still required, and otherwise shows Loading.
   * concatLatestFrom reads that requirement when the action arrives, not when the effect starts.
   */
  readonly checkRequiresPasscodeAfterMfa$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationActions.mfaDismissPrompt,
        AuthenticationApiActions.mfaCalibrateSuccess,
        AuthenticationApiActions.mfaValidateSuccess,
      ),
      concatLatestFrom(() => this.authentication.isPasscodeRequired()),
      map(([, isPasscodeRequired]) =>
        LoginPageActions.goToLoginStep({
          loginStep: isPasscodeRequired ? LoginStep.EnterPasscode : LoginStep.Loading,
        }),
      ),
    ),
  );

  /**
   * A repeat is dropped while one is running, so an impatient second click doesn't request a
   * second email.
   */
  readonly requestResetPassword$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.requestResetPassword),
      exhaustMap(({ email }) =>
        this.request(
          (appName) => this.authenticationApi.submitForgotPassword(appName, email),
          () => AuthenticationApiActions.requestResetPasswordSuccess(),
          AuthenticationApiActions.requestResetPasswordFailure,
        ),
      ),
    ),
  );

  readonly requestVerificationEmail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.requestVerificationEmail),
      exhaustMap(({ email }) =>
        this.request(
          (appName) => this.authenticationApi.requestSendVerificationEmail(appName, email),
          () => AuthenticationApiActions.requestVerificationEmailSuccess(),
          AuthenticationApiActions.requestVerificationEmailFailure,
        ),
      ),
    ),
  );

  /**
   * Tokens are verified one after another, and none is dropped or cancelled halfway. The token is
   * all the call needs, so the app's name is left out.
   */
  readonly verifyEmailAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.verifyEmailAddress),
      concatMap(({ token }) =>
        this.request(
          () => this.authenticationApi.verifyEmailAddress(token),
          () => AuthenticationApiActions.verifyEmailAddressSuccess(),
          AuthenticationApiActions.verifyEmailAddressFailure,
        ),
      ),
    ),
  );

  /**
   * The uid and token stand for the account here, so no app name is passed. A second submit is
   * ignored while the first is running.
   */
  readonly updatePassword$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.updatePassword),
      exhaustMap(({ uid, token, newPassword }) =>
        this.request(
          () => this.authenticationApi.updatePassword(uid, newPassword, token),
          () => AuthenticationApiActions.updatePasswordSuccess(),
          AuthenticationApiActions.updatePasswordFailure,
        ),
      ),
    ),
  );

  /**
   * Sends a request that opens a login and turns its answer into actions. Anything in first is
   * emitted ahead of loginGetTokenSuccess, in the given order.
   */
  private openLogin(
    send: (appName: string) => Observable<UserAuthInfo>,
    fail: (failure: { error: HttpErrorResponse }) => Action,
    ...first: Action[]
  ): Observable<Action> {
    // Read once, before sending. If another app is opened while the request runs, the success
    // action still names the app that the login belongs to.
    const appName = currentValue(this.appCore.getAppName()) ?? '';
    // A plain takeUntil would cancel the request and lose the token needed to end the login. The
    // spec expects a late answer to set off no action here but a logout on the server. catchError
    // stays inside this inner stream, so a failed attempt becomes a failure action and the effect
    // goes on listening.
    return send(appName).pipe(
      this.loginEnd.unlessGivenUp(appName, this.loginPage.givenUp$),
      mergeMap((userAuthInfo) => [
        ...first,
        AuthenticationApiActions.loginGetTokenSuccess({ appName, userAuthInfo }),
      ]),
      catchError((error: HttpErrorResponse) => of(fail({ error }))),
    );
  }
}
