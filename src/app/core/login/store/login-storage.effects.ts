/*
 * Copies login state from the store into browser storage when an action signals that it has
 * changed. The effects listen for different actions, add what they need from the facades, and
 * write under keys from AuthStorageKey. NgRx runs the reducers before an effect sees an action, so
 * the facades already give the new state here. With dispatch switched off, nothing these effects
 * emit goes back to the store.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { tap } from 'rxjs';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AuthStorageKey } from '../auth-storage';
import { StoredLoginService } from '../stored-login.service';
import { AuthenticationFacadeService } from './authentication-facade.service';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from './authentication.actions';

/** Keeps for the next visit what a login has brought. */
@Injectable()
export class LoginStorageEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly storage = inject(StorageService);
  private readonly storedLogins = inject(StoredLoginService);

  readonly persistAnonToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.setAnonymousToken),
        tap(({ anonymousToken }) => this.storage.put(AuthStorageKey.anonymousToken, anonymousToken)),
      ),
    { dispatch: false },
  );

  /**
   * Takes the login from the state and not from the action, so the differing payloads of these
   * actions need no handling of their own.
   */
  readonly persistUserAuthInfo$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationActions.completed,
          AuthenticationActions.setUserAuthInfo,
          AuthInterceptorActions.refreshTokenSuccess,
          AuthenticationApiActions.exchangeAuthTokenSuccess,
        ),
        concatLatestFrom(() => [this.authentication.getUserAuthInfo(), this.appCore.getAppName()]),
        tap(([action, userAuthInfo, openApp]) => {
          // An app named by the action wins over the open one: with app 'a' in the action and 'b'
          // open, the login is stored under 'a'. Without either there is no key to write to.
          const appName = ('app' in action && action.app) || openApp;
          if (!userAuthInfo || !appName) return;
          const isRenewal = action.type === AuthInterceptorActions.refreshTokenSuccess.type;
          // A renewal is written only while storage still holds a login with the same user name.
          // If another tab has ended it or stored somebody else's, writing here would bring the
          // old login back or overwrite the new one.
          if (isRenewal && !this.storedLogins.getOwn(appName, userAuthInfo)) return;
          if (action.type === AuthenticationApiActions.exchangeAuthTokenSuccess.type) {
            this.storage.put(AuthStorageKey.mfaDismissed(appName), true);
          }
          // Besides writing, put starts the backup copy for phones and doesn't wait for it.
          this.storedLogins.put(appName, userAuthInfo);
        }),
      ),
    { dispatch: false },
  );

  readonly persistPasscodeTokens$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationApiActions.submitPasscodeSuccess),
        concatLatestFrom(() => this.authentication.getPasscodeTokens()),
        tap(([, passcodeTokens]) => {
          // Another tab may have stored the passcodes of other apps.
          const stored = this.storage.get<Record<string, boolean>>(AuthStorageKey.passcodes);
          // The later spread wins, so this tab's values replace stored ones for the same key: {a:
          // true, b: false} with {b: true} gives {a: true, b: true}. With nothing stored, the
          // first spread adds nothing.
          this.storage.put(AuthStorageKey.passcodes, { ...stored, ...passcodeTokens });
        }),
      ),
    { dispatch: false },
  );

  /**
   * The signature comes from the action itself and is stored per app. While no app is open,
   * nothing is written.
   */
  readonly persistOtpSignature$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationActions.mfaSetOtpSignature,
          AuthenticationApiActions.mfaValidateSuccess,
          AuthenticationApiActions.mfaCalibrateSuccess,
          AuthenticationApiActions.manualMfaCalibrateSuccess,
        ),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(
          ([{ otpSignature }, appName]) =>
            appName && this.storage.put(AuthStorageKey.otpSignature(appName), otpSignature),
        ),
      ),
    { dispatch: false },
  );
}
