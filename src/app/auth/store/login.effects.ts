/*
 * Turns the actions of the login pages into API calls and their answers into further actions. A
 * password login, a registration and an exchanged single sign-on token meet in login$, which adds
 * what the store knows and dispatches loginSuccess. From there, and after the second factor or a
 * passcode, checkAuthenticationComplete$ asks whether the app may be opened, and either loads the
 * person first or reports completed at once. NgRx hands actions to effects after the reducers have
 * run, so the values read from the facades already reflect the action being handled. Password
 * reset and e-mail verification stand apart from that path.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { concatMap, filter, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AuthenticationApiService } from '../authentication-api.service';
import { LoginStep } from '../login/login.models';
import { LoginPageActions } from '../login/store/login-page.actions';
import { injectAppRequest } from '@core/store/app-request';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';
import { AuthenticationFacadeService } from './authentication-facade.service';

/** Leads from an e-mail address, through whatever the app asks for, to "Completed". */
@Injectable()
export class LoginEffects {
  /**
   * These fields must stay above the effects: createEffect runs its function straight away, while
   * the class is being constructed, and that function already reads actions$.
   */
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  /**
   * Takes the API call, a mapping from its answer to one action or several, and the action creator
   * for a failure. The call and the mapping are both given the app name, so no effect here looks
   * it up.
   */
  private readonly request = injectAppRequest();

  /**
   * With switchMap a newly entered address drops the check still running for the previous one, so
   * a late answer can't overwrite the current one.
   */
  readonly checkEmailAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.checkEmailAddress),
      switchMap(({ email }) =>
        this.request(
          (appName) => this.authenticationApi.checkEmailAddress(appName, email),
          (userEmailInfo) => AuthenticationApiActions.checkEmailAddressSuccess({ userEmailInfo }),
          AuthenticationApiActions.checkEmailAddressFailure,
        ),
      ),
    ),
  );

  /**
   * Dispatches only the intermediate loginGetTokenSuccess; login$ turns it into loginSuccess. With
   * mergeMap a second login doesn't cancel the first, so both answers come through.
   */
  readonly loginGetToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.login),
      mergeMap(({ email, password }) =>
        this.request(
          (appName) => this.authenticationApi.login(appName, email, password),
          (userAuthInfo, appName) => AuthenticationApiActions.loginGetTokenSuccess({ appName, userAuthInfo }),
          AuthenticationApiActions.loginFailure,
        ),
      ),
    ),
  );

  /**
   * Registering also signs in: the answer holds the same userAuthInfo as a login, so the second
   * action goes through login$ like any other token. The order matters, as registerUserSuccess
   * with the e-mail address and password is dispatched before the login goes on. With concatMap a
   * second registration waits for the first.
   */
  readonly registerUser$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.registerUser),
      concatMap(({ email, password, firstName, lastName }) =>
        this.request(
          (appName) => this.authenticationApi.register(appName, email, password, firstName, lastName),
          (userAuthInfo, appName) => [
            AuthenticationApiActions.registerUserSuccess({ email, password }),
            AuthenticationApiActions.loginGetTokenSuccess({ appName, userAuthInfo }),
          ],
          AuthenticationApiActions.registerUserFailure,
        ),
      ),
    ),
  );

  /**
   * Both ways to a token end here, so that what follows needs to know only loginSuccess. The
   * facades are read when the action arrives, not when the effect is created. The filter keeps out
   * empty settings, so loginSuccess never carries them, and !! turns an unset dismissal into
   * false.
   */
  readonly login$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationApiActions.loginGetTokenSuccess,
        AuthenticationApiActions.exchangeAuthTokenSuccess,
      ),
      concatLatestFrom(() => [
        this.authentication.getHasDismissedMfa(),
        this.appCore.getAppSettings().pipe(filter((settings) => !!settings)),
        this.authentication.isPasscodeRequired(),
      ]),
      map(([{ userAuthInfo }, hasDismissedMfa, appSettings, isPasscodeRequired]) =>
        AuthenticationApiActions.loginSuccess({
          userAuthInfo,
          hasDismissedMfa: !!hasDismissedMfa,
          appSettings,
          isPasscodeRequired,
        }),
      ),
    ),
  );

  /**
   * The answer itself is ignored; the success action carries the passcode that was sent, together
   * with the app name it was sent for. checkAuthenticationComplete$ listens for it and decides
   * whether the app can open.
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

  /** Runs after each step that can open the app; while a rule still holds, the login page shows its step. */
  readonly checkAuthenticationComplete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationApiActions.submitPasscodeSuccess,
        AuthenticationApiActions.mfaValidateSuccess,
        AuthenticationApiActions.mfaCalibrateSuccess,
        AuthenticationApiActions.loginSuccess,
        AuthenticationActions.mfaDismissPrompt,
      ),
      concatLatestFrom(() => [this.authentication.hasAppAccess(), this.authentication.isAuthenticated()]),
      filter(([, hasAppAccess]) => hasAppAccess),
      map(([, , isAuthenticated]) =>
        isAuthenticated ? AuthenticationActions.getAuthenticatedPerson() : AuthenticationActions.completed(),
      ),
    ),
  );

  /**
   * completed comes after the person, so whoever waits for it finds the person already dispatched;
   * a failure dispatches no completed from here. takeUntil sits on the inner request: a logout
   * drops the answer under way, while the effect itself lives on for the next login. On the outer
   * pipe it would end the effect for good.
   */
  readonly getAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.getAuthenticatedPerson),
      switchMap(() =>
        this.request(
          (appName) => this.authenticationApi.getAuthenticatedPerson(appName),
          ({ body }) => [
            AuthenticationApiActions.getAuthenticatedPersonSuccess({ authenticatedPerson: body }),
            AuthenticationActions.completed(),
          ],
          AuthenticationApiActions.getAuthenticatedPersonFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(AuthenticationActions.logoutSuccess)))),
      ),
    ),
  );

  /**
   * Chooses the page's next step once the second factor is done or dismissed. If a passcode is
   * required the step is EnterPasscode; if not, it is Loading, which is shown while
   * checkAuthenticationComplete$, listening for the same three actions, goes on towards completed.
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

  readonly requestResetPassword$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.requestResetPassword),
      concatMap(({ email }) =>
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
      concatMap(({ email }) =>
        this.request(
          (appName) => this.authenticationApi.requestSendVerificationEmail(appName, email),
          () => AuthenticationApiActions.requestVerificationEmailSuccess(),
          AuthenticationApiActions.requestVerificationEmailFailure,
        ),
      ),
    ),
  );

  /**
   * The token alone identifies the address, so the app name that the request offers is left
   * unused.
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
   * The API method takes the new password before the token, unlike the order in the action; keep
   * this in mind when changing either.
   */
  readonly updatePassword$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.updatePassword),
      concatMap(({ uid, token, newPassword }) =>
        this.request(
          () => this.authenticationApi.updatePassword(uid, newPassword, token),
          () => AuthenticationApiActions.updatePasswordSuccess(),
          AuthenticationApiActions.updatePasswordFailure,
        ),
      ),
    ),
  );
}
