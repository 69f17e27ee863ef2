/*
 * Brings back the stored login when an app is initialised and finds out whether the server still
 * accepts it. The stored data goes into the state first, and that action then starts both the
 * reading of the person and, if needed, the making of an anonymous token. The start ends with
 * initialiseAuthenticationSuccess, with or without a person, or on the page for apps that failed
 * to load. A login that is given up leads to a second initialiseApp, which runs the same path
 * again.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  catchError,
  concatMap,
  filter,
  from,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { MfaSecurityEnum, PrivacyEnum } from '@core/api-model/app.enums';
import { ToastService } from '@core/notifications/toast.service';
import { PortalService } from '@core/portals/portal.service';
import { inBackground } from '@core/rest/background-request';
import { isFromPlatform } from '@core/rest/request-failure';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { AppPagePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AnonymousTokenService } from '@core/services/anonymous-token.service';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions, AppCoreApiActions } from '@core/store/app-core.actions';
import { currentValue } from '@core/store/current-value';
import { AuthStorageKey } from '../auth-storage';
import { AuthenticationApiService } from '../authentication-api.service';
import { MfaApiService } from '../mfa-api.service';
import { StoredLoginService } from '../stored-login.service';
import { TokenBackupService } from '../token-backup.service';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';

/** Takes up the login of the last visit when an app is opened. */
@Injectable()
export class LoginRestoreEffects {
  private readonly actions$ = inject(Actions);
  private readonly anonymousTokenService = inject(AnonymousTokenService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly mfaApi = inject(MfaApiService);
  private readonly portals = inject(PortalService);
  private readonly storage = inject(StorageService);
  private readonly storedLogins = inject(StoredLoginService);
  private readonly toasts = inject(ToastService);
  private readonly backup = inject(TokenBackupService);

  /**
   * The restore waits for the settings, which the later error handling reads, and then for the
   * backup. A backup that can't be loaded counts as none, so the start goes on. With take(1),
   * settings that are loaded again later don't restore the login a second time.
   */
  readonly initialisePersistedAuthData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseApp),
      switchMap(({ appName }) =>
        this.actions$.pipe(
          ofType(AppCoreApiActions.loadAppSettingsSuccess),
          take(1),
          concatMap(() => from(this.backup.load()).pipe(catchError(() => of(undefined)))),
          map(() => this.restore(appName)),
        ),
      ),
    ),
  );

  readonly initialiseAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.initialisePersistedAuthDataSuccess),
      switchMap(({ appName, userAuthInfo }) => {
        // While a code is due the person is read after it.
        if (!userAuthInfo || userAuthInfo.meta.mfa_required)
          return of(AuthenticationApiActions.initialiseAuthenticationSuccess({}));
        // The switchMap above reacts only once the next app's data has been restored, so takeUntil
        // already stops this request when that app is initialised. It stands last so that it
        // covers the error handling and its request for devices too.
        return this.authenticationApi.getAuthenticatedPerson(appName, inBackground()).pipe(
          map(({ body }) =>
            AuthenticationApiActions.initialiseAuthenticationSuccess({ authenticatedPerson: body }),
          ),
          catchError((error: HttpErrorResponse) => this.handleUnreadablePerson(appName, error)),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        );
      }),
    ),
  );

  /**
   * A stored token is used again, so the browser keeps its name between visits. The check ignores
   * whether somebody is signed in, so a token is also ready for the time after a logout.
   */
  readonly generateAnonymousToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.initialisePersistedAuthDataSuccess),
      filter(({ anonymousToken }) => !anonymousToken),
      map(() =>
        AuthenticationActions.setAnonymousToken({
          anonymousToken: this.anonymousTokenService.generateToken(),
        }),
      ),
    ),
  );

  private restore(appName: string) {
    // An app that was entered from a portal shares what was chosen there.
    const mfaApp = this.portals.getPortalConfigForApp(appName)?.portal || appName;
    // Only the choices about the second factor are looked up under the portal: for app "a" in
    // portal "p" they come from "p", but the login is looked up for "a". The keys for passcodes
    // and the anonymous token name no app.
    return AuthenticationActions.initialisePersistedAuthDataSuccess({
      appName,
      userAuthInfo: this.storedLogins.get(appName),
      hasDismissedMfa:
        !!this.storage.get(AuthStorageKey.mfaDismissed(mfaApp)) ||
        !!this.storage.get(AuthStorageKey.mfaDismissedForever(mfaApp)),
      otpSignature: this.storage.get(AuthStorageKey.otpSignature(mfaApp)),
      passcodeTokens: this.storage.get(AuthStorageKey.passcodes),
      anonymousToken: this.storage.get(AuthStorageKey.anonymousToken),
    });
  }

  /** Only a refusal ends the login. Without an answer it stays for the next start. */
  private handleUnreadablePerson(appName: string, error: HttpErrorResponse): Observable<Action> {
    if (isFromPlatform(error) && !isPassingTrouble(error)) return this.handleRefusedLogin(appName, error);
    // A public app can open without a login, so the visit goes on as a visitor's.
    if (currentValue(this.appCore.getAppSettings())?.privacy === PrivacyEnum.Public) {
      this.toasts.notify('AUTHENTICATION_PROFILE_UNREADABLE', { duration: 12_000 });
      // The login leaves the state before the start is reported as successful, so nobody counts as
      // signed in by then. Unlike a refusal, setLoginAside doesn't make clearRefusedLogin$ remove
      // the stored login.
      return of(
        AuthenticationActions.setLoginAside(),
        AuthenticationApiActions.initialiseAuthenticationSuccess({}),
      );
    }
    // Any other app can't open without knowing the person, so the start fails as a whole.
    this.toasts.error('ERROR_APP_FAILED');
    return of(
      AppCoreActions.initialiseAppFailure({ error }),
      AppRoutingActions.goToPage({ urlSegments: [AppPagePath.failedToLoad, appName] }),
    );
  }

  /** A refused login is given up, unless all it lacks is a second factor that was switched on since. */
  private handleRefusedLogin(appName: string, error: HttpErrorResponse): Observable<Action> {
    // The failure has to come first. The reducer clears the login on initialiseApp, and
    // clearRefusedLogin$ would then find none to remove from storage, so the restart would take up
    // the refused login again.
    const giveUp = [
      AuthenticationApiActions.initialiseAuthenticationFailure({ error }),
      AppCoreActions.initialiseApp({ appName }),
    ];
    const security = currentValue(this.appCore.getAppSettings())?.mfa_security;
    // Only a 403 can mean a missing second factor. A 401, for example, gives up the login at once,
    // and so does a 403 where the setting is Hide.
    if (error.status !== 403 || security === MfaSecurityEnum.Hide) return from(giveUp);

    // With two devices the code becomes due with hasDevice true. With none it becomes due with
    // hasDevice false, except under the setting Password, where the login is given up. The success
    // carries no person, who is read after the code. If this request fails without an answer from
    // the platform, handleUnreadablePerson can't lead back here, since its first condition needs
    // such an answer.
    return this.mfaApi.getDevices(appName).pipe(
      mergeMap(({ length }): Action[] =>
        length || security !== MfaSecurityEnum.Password
          ? [
              AuthenticationActions.mfaBecameDue({ hasDevice: length > 0 }),
              AuthenticationApiActions.initialiseAuthenticationSuccess({}),
            ]
          : giveUp,
      ),
      catchError((failure: HttpErrorResponse) =>
        isFromPlatform(failure) ? giveUp : this.handleUnreadablePerson(appName, failure),
      ),
    );
  }
}
