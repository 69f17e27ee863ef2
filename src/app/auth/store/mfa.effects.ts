/*
 * Handles the second factor between loginSuccess and the opening of the app: it fetches the QR
 * code, sends codes by e-mail and has entered codes checked. A correct code yields a signature,
 * which is stored for the open app and passed on in the success action; LoginEffects listens for
 * those actions to choose the next step and to complete the login. Effects that only write to
 * storage or show a toast dispatch nothing, and all but the private helper are driven by actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Store } from '@ngrx/store';
import { concatMap, filter, map, switchMap, tap } from 'rxjs';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ToastService } from '@ui/frame/toast.service';
import { AuthStorageKey } from '../auth-storage';
import { LoginPageState, LoginStep } from '../login/login.models';
import { MfaApiService } from '../mfa-api.service';
import { injectAppRequest } from '@core/store/app-request';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';

/** The login page brings its slice along when it is opened for the first time. */
interface StateWithLoginPage {
  /**
   * Optional at both levels: without the login page the step reads as undefined, which matches no
   * LoginStep, and no QR code is fetched.
   */
  login?: { loginPageState?: LoginPageState };
}

/** The second factor of a login: codes by e-mail or from an authenticator. */
@Injectable()
export class MfaEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<StateWithLoginPage>>(Store);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly mfaApi = inject(MfaApiService);
  private readonly storage = inject(StorageService);
  private readonly toasts = inject(ToastService);
  private readonly request = injectAppRequest();

  /**
   * askAgain chooses the key: true writes mfaDismissed, false writes mfaDismissedForever.
   * StoredLoginService.removeOwn clears the first key along with the login but not the second, so
   * only the first kind of dismissal is undone there.
   */
  readonly mfaDismissPrompt$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.mfaDismissPrompt),
        tap(({ askAgain }) =>
          this.storeForApp(askAgain ? AuthStorageKey.mfaDismissed : AuthStorageKey.mfaDismissedForever, true),
        ),
      ),
    { dispatch: false },
  );

  readonly mfaSendEmail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaSendEmail),
      concatMap(() =>
        this.request(
          (appName) => this.mfaApi.sendEmail(appName),
          () => AuthenticationApiActions.mfaSendEmailSuccess(),
          AuthenticationApiActions.mfaSendEmailFailure,
        ),
      ),
    ),
  );

  /**
   * The page moves on to entering the code only after the e-mail was sent; a failed request leaves
   * it where it is.
   */
  readonly goToStepOnSendEmailSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.mfaSendEmailSuccess),
      map(() => AuthenticationActions.mfaGoToEmailValidateStep()),
    ),
  );

  /**
   * Relies on the reducers having handled loginSuccess first, since the step is read from the
   * store afterwards. For any step but MfaSetup nothing is requested.
   */
  readonly mfaGetQrCodeOnLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.loginSuccess),
      concatLatestFrom(() => this.store.select((state) => state.login?.loginPageState?.loginStep)),
      filter(([, loginStep]) => loginStep === LoginStep.MfaSetup),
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
   * Fed by both effects above as well as by a direct mfaGetQR. With switchMap only the code
   * requested last arrives, so an older one can't replace it on the page.
   */
  readonly mfaGetQrCode$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaGetQR),
      switchMap(() =>
        this.request(
          (appName) => this.mfaApi.getQr(appName),
          (mfaQrCode) => AuthenticationApiActions.mfaGetQrSuccess({ mfaQrCode }),
          AuthenticationApiActions.mfaGetQrFailure,
        ),
      ),
    ),
  );

  /**
   * concatMap has entered codes checked one after the other, in the order they were submitted.
   */
  readonly mfaCalibrate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaCalibrate),
      concatMap(({ mfaCode }) =>
        this.request(
          (appName) => this.mfaApi.calibrate(appName, mfaCode),
          ({ otp_signature }) => {
            // Written before the success action is returned, so that effects reacting to the
            // action come after the write.
            this.storeForApp(AuthStorageKey.otpSignature, otp_signature);
            return AuthenticationApiActions.mfaCalibrateSuccess({ otpSignature: otp_signature });
          },
          AuthenticationApiActions.mfaCalibrateFailure,
        ),
      ),
    ),
  );

  /**
   * Differs from calibrating in that mfaTrust goes along with the code; the signature that comes
   * back is handled in the same way.
   */
  readonly mfaValidate$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.mfaValidate),
      concatMap(({ mfaCode, mfaTrust }) =>
        this.request(
          (appName) => this.mfaApi.validate(appName, mfaCode, mfaTrust),
          ({ otp_signature }) => {
            this.storeForApp(AuthStorageKey.otpSignature, otp_signature);
            return AuthenticationApiActions.mfaValidateSuccess({ otpSignature: otp_signature });
          },
          AuthenticationApiActions.mfaValidateFailure,
        ),
      ),
    ),
  );

  /**
   * Stores the signature and tells the user, but dispatches nothing, and LoginEffects doesn't
   * listen for this action, so no login step follows from it.
   */
  readonly manualMfaCalibrateSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationApiActions.manualMfaCalibrateSuccess),
        tap(({ otpSignature }) => {
          this.toasts.success('MFA_VALIDATE_SUCCESS');
          this.storeForApp(AuthStorageKey.otpSignature, otpSignature);
        }),
      ),
    { dispatch: false },
  );

  readonly mfaSetOtpSignature$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.mfaSetOtpSignature),
        tap(({ otpSignature }) => this.storeForApp(AuthStorageKey.otpSignature, otpSignature)),
      ),
    { dispatch: false },
  );

  /**
   * Callers pass the key function rather than a key, because the key depends on the app that is
   * open at the time of writing. With no app name nothing is written and the value is dropped
   * silently.
   */
  private storeForApp(getKey: (appName: string) => string, value: unknown): void {
    const appName = currentValue(this.appCore.getAppName());
    if (appName) this.storage.put(getKey(appName), value);
  }
}
