/*
 * Turns the actions of the second login factor into requests and their answers back into actions
 * for the reducer. Sending a code by e-mail leads on to the step where it is entered, and reaching
 * the setup step, by either route, loads a QR code. Each request ends without an answer as soon as
 * `givenUp$` of the login facade emits, so a login that was abandoned isn't continued by a late
 * response.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { exhaustMap, filter, map, switchMap, takeUntil, tap } from 'rxjs';
import { AuthStorageKey } from '@core/login/auth-storage';
import { MfaApiService } from '@core/login/mfa-api.service';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { LoginStep } from '../login.models';
import { LoginFacadeService } from './login-facade.service';

/**
 * The second factor of a login: codes by e-mail or from an authenticator. A code works once, so a second press does
 * nothing while the first one runs.
 */
@Injectable()
export class MfaEffects {
  /**
   * The injected fields have to stay above the effects: `createEffect` calls its function at once,
   * while the class is being constructed, and that function reads `actions$`.
   */
  private readonly actions$ = inject(Actions);
  private readonly loginFacade = inject(LoginFacadeService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly mfaApi = inject(MfaApiService);
  private readonly storage = inject(StorageService);
  /**
   * Takes the call to make for an app name, the action for its result and the action for a
   * failure.
   */
  private readonly request = injectAppRequest();

  /**
   * Only writes to storage. `dispatch: false` is needed because the stream would otherwise send
   * its own values to the store as actions.
   */
  readonly mfaDismissPrompt$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.mfaDismissPrompt),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([{ askAgain }, appName]) => {
          // The answer to `askAgain` picks the key: true stores the dismissal under
          // `mfaDismissed`, false under `mfaDismissedForever`. Both are kept per app.
          const getKey = askAgain ? AuthStorageKey.mfaDismissed : AuthStorageKey.mfaDismissedForever;
          if (appName) this.storage.put(getKey(appName), true);
        }),
      ),
    { dispatch: false },
  );

  /**
   * `takeUntil` sits on the inner request, so giving up ends that request alone and the effect
   * goes on listening for the next press.
   */
  readonly mfaSendEmail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaSendEmail),
      exhaustMap(() =>
        this.request(
          (appName) => this.mfaApi.sendEmail(appName),
          () => AuthenticationApiActions.mfaSendEmailSuccess(),
          AuthenticationApiActions.mfaSendEmailFailure,
        ).pipe(takeUntil(this.loginFacade.givenUp$)),
      ),
    ),
  );

  /**
   * The step changes only once the mail has been sent; after a failure the user stays where the
   * button is.
   */
  readonly goToStepOnSendEmailSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.mfaSendEmailSuccess),
      map(() => AuthenticationActions.mfaGoToEmailValidateStep()),
    ),
  );

  /**
   * NgRx runs the reducer before effects see an action, so the page state already holds the step
   * chosen for this login. If the page was left, `page` is undefined and nothing is loaded.
   */
  readonly mfaGetQrCodeOnLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.loginSuccess),
      concatLatestFrom(() => this.loginFacade.getLoginPageState()),
      filter(([, page]) => page?.loginStep === LoginStep.MfaSetup),
      map(() => AuthenticationActions.mfaGetQR()),
    ),
  );

  readonly mfaGetQrCodeOnGoToSetupStep$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaGoToSetupStep),
      map(() => AuthenticationActions.mfaGetQR()),
    ),
  );

  /**
   * Unlike a code, a QR code may be asked for again: `switchMap` drops the running request in
   * favour of the newest one.
   */
  readonly mfaGetQrCode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaGetQR),
      switchMap(() =>
        this.request(
          (appName) => this.mfaApi.getQr(appName),
          (mfaQrCode) => AuthenticationApiActions.mfaGetQrSuccess({ mfaQrCode }),
          AuthenticationApiActions.mfaGetQrFailure,
        ).pipe(takeUntil(this.loginFacade.givenUp$)),
      ),
    ),
  );

  readonly mfaCalibrate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaCalibrate),
      exhaustMap(({ mfaCode }) =>
        this.request(
          (appName) => this.mfaApi.calibrate(appName, mfaCode),
          ({ otp_signature }) =>
            AuthenticationApiActions.mfaCalibrateSuccess({ otpSignature: otp_signature }),
          AuthenticationApiActions.mfaCalibrateFailure,
        ).pipe(takeUntil(this.loginFacade.givenUp$)),
      ),
    ),
  );

  /**
   * Differs from `mfaCalibrate$` in passing on `mfaTrust` as well; in both, the signature from the
   * answer travels on in the success action.
   */
  readonly mfaValidate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaValidate),
      exhaustMap(({ mfaCode, mfaTrust }) =>
        this.request(
          (appName) => this.mfaApi.validate(appName, mfaCode, mfaTrust),
          ({ otp_signature }) => AuthenticationApiActions.mfaValidateSuccess({ otpSignature: otp_signature }),
          AuthenticationApiActions.mfaValidateFailure,
        ).pipe(takeUntil(this.loginFacade.givenUp$)),
      ),
    ),
  );
}
