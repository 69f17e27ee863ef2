import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  from,
  map,
  mergeMap,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { PortalService } from '@content/portals/portal.service';
import { AnalyticsEvent } from '@core/analytics/analytics.models';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { NavigationHistoryActions } from '@core/routing/navigation-history/navigation-history.actions';
import { AppPagePath, RoutePath } from '@core/routing/route-paths';
import { AnonymousTokenService } from '@core/services/anonymous-token.service';
import { StorageService } from '@core/services/storage.service';
import { AppCoreActions, AppCoreApiActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ToastService } from '@ui/frame/toast.service';
import { AuthStorageKey } from '../auth-storage';
import { UserAuthInfo } from '../auth.models';
import { AuthenticationApiService } from '../authentication-api.service';
import { TokenBackupService } from '../token-backup.service';
import { UserProfileApiService } from '../user-profile-api.service';
import { injectAppRequest } from '@core/store/app-request';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from './authentication.actions';
import { AuthenticationFacadeService } from './authentication-facade.service';

/** Carries a login from one visit to the next, and ends it cleanly. */
@Injectable()
export class AuthenticationEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly userProfileApi = inject(UserProfileApiService);
  private readonly tokenBackupService = inject(TokenBackupService);
  private readonly anonymousTokenService = inject(AnonymousTokenService);
  private readonly analytics = inject(AnalyticsService);
  private readonly portals = inject(PortalService);
  private readonly timezones = inject(SelectedTimezoneService);
  private readonly storage = inject(StorageService);
  private readonly toasts = inject(ToastService);
  private readonly request = injectAppRequest();

  private readonly signedOut$ = this.actions$.pipe(ofType(AuthenticationActions.logoutSuccess));

  readonly initialisePersistedAuthData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseApp),
      switchMap(({ appName }) =>
        this.actions$.pipe(
          ofType(AppCoreApiActions.loadAppSettingsSuccess),
          take(1),
          concatMap(() => from(this.tokenBackupService.load()).pipe(catchError(() => of(undefined)))),
          map(() => this.restore(appName)),
        ),
      ),
    ),
  );

  readonly initialiseAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.initialisePersistedAuthDataSuccess),
      switchMap(({ appName, userAuthInfo }) => {
        if (!userAuthInfo) return of(AuthenticationApiActions.initialiseAuthenticationSuccess({}));
        return this.authenticationApi.getAuthenticatedPerson(appName).pipe(
          map(({ body }) =>
            AuthenticationApiActions.initialiseAuthenticationSuccess({ authenticatedPerson: body }),
          ),
          catchError((error: HttpErrorResponse) => this.handleUnreadablePerson(appName, error)),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        );
      }),
    ),
  );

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

  readonly persistAnonToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.setAnonymousToken),
        tap(({ anonymousToken }) => this.storage.put(AuthStorageKey.anonymousToken, anonymousToken)),
      ),
    { dispatch: false },
  );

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
          const appName = ('app' in action && action.app) || openApp;
          if (!userAuthInfo || !appName) return;
          if (action.type === AuthenticationApiActions.exchangeAuthTokenSuccess.type) {
            this.storage.put(AuthStorageKey.mfaDismissed(appName), true);
          }
          this.storage.put(AuthStorageKey.login(appName), userAuthInfo);
          void this.tokenBackupService.save();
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
          this.storage.put(AuthStorageKey.passcodes, { ...stored, ...passcodeTokens });
        }),
      ),
    { dispatch: false },
  );

  /** At once on "Logout" too: the page may be closed before the server has answered. */
  readonly clearUserAuthInfo$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.initialiseAuthenticationFailure,
          AuthenticationActions.logout,
          AuthenticationActions.logoutSuccess,
          AuthInterceptorActions.refreshTokenFailure,
        ),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([, appName]) => {
          this.storage.clear(AuthStorageKey.legacyLogin);
          if (appName) {
            this.storage.clear(AuthStorageKey.mfaDismissed(appName));
            this.storage.clear(AuthStorageKey.login(appName));
          }
          void this.tokenBackupService.clear();
        }),
      ),
    { dispatch: false },
  );

  readonly clearPortalConfigOnFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.initialiseAuthenticationFailure,
          AuthInterceptorActions.refreshTokenFailure,
        ),
        concatLatestFrom(() => this.appCore.getAppName()),
        map(([, appName]) => appName && this.portals.getPortalConfigForApp(appName)?.portal),
        tap((portal) => portal && this.storage.clear(AuthStorageKey.login(portal))),
      ),
    { dispatch: false },
  );

  readonly logout$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.logout),
      concatLatestFrom(() => this.authentication.getUserAuthInfo()),
      exhaustMap(([, userAuthInfo]) =>
        userAuthInfo
          ? this.request(
              () => this.authenticationApi.logout(userAuthInfo.auth.refresh_token),
              () => AuthenticationActions.logoutSuccess(),
              () => AuthenticationActions.logoutSuccess(),
            )
          : of(AuthenticationActions.logoutSuccess()),
      ),
    ),
  );

  readonly redirectToLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthInterceptorActions.refreshTokenFailure, AuthenticationActions.logoutSuccess),
      mergeMap(() => [
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }),
        NavigationHistoryActions.forget(),
      ]),
    ),
  );

  readonly sessionExpiredNotification$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthInterceptorActions.refreshTokenFailure),
        tap(() => this.toasts.notify('AUTHENTICATION_SESSION_EXPIRED')),
      ),
    { dispatch: false },
  );

  readonly refreshAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.refreshAuthenticatedPerson),
      switchMap(({ appName }) =>
        this.request(
          () => this.authenticationApi.getAuthenticatedPerson(appName),
          ({ body }) =>
            AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson: body }),
          AuthenticationApiActions.refreshAuthenticatedPersonFailure,
        ).pipe(takeUntil(this.signedOut$)),
      ),
    ),
  );

  readonly patchAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.patchAuthenticatedPerson),
      concatMap(({ patch }) =>
        this.request(
          (appName) => this.userProfileApi.patchUserProfile(appName, patch),
          (authenticatedPerson) =>
            AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson }),
          AuthenticationApiActions.refreshAuthenticatedPersonFailure,
        ).pipe(takeUntil(this.signedOut$)),
      ),
    ),
  );

  readonly getDownloadToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.refreshDownloadToken),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      filter(([, isAuthenticated]) => isAuthenticated),
      switchMap(() =>
        this.authenticationApi.getDownloadToken().pipe(
          map(({ token, expires }) => AuthenticationApiActions.getDownloadTokenSuccess({ token, expires })),
          catchError((error: HttpErrorResponse) =>
            of(AuthenticationApiActions.getDownloadTokenFailure({ error })),
          ),
        ),
      ),
    ),
  );

  readonly setTimezone$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          AuthenticationApiActions.initialiseAuthenticationSuccess,
          AuthenticationApiActions.getAuthenticatedPersonSuccess,
        ),
        map(({ authenticatedPerson }) => authenticatedPerson),
        filter((person) => !!person),
        tap((person) => this.timezones.setInitialTimezone(person.timezone_preference)),
      ),
    { dispatch: false },
  );

  readonly analyticsAuthUpdate$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.completed, AppCoreActions.initialiseAppSuccess),
        concatLatestFrom(() => [this.authentication.getUser(), this.appCore.getAppSettings()]),
        tap(([, user, settings]) => {
          if (user && settings) {
            this.analytics.emitUserAuthEvent(
              user.username,
              settings.url_name,
              AnalyticsEvent.EnterLoggedInUser,
            );
          }
        }),
      ),
    { dispatch: false },
  );

  private restore(appName: string) {
    // An app that was entered from a portal shares what was chosen there.
    const mfaApp = this.portals.getPortalConfigForApp(appName)?.portal || appName;
    return AuthenticationActions.initialisePersistedAuthDataSuccess({
      appName,
      userAuthInfo:
        this.storage.get<UserAuthInfo>(AuthStorageKey.login(appName)) ??
        this.storage.get<UserAuthInfo>(AuthStorageKey.legacyLogin),
      hasDismissedMfa:
        !!this.storage.get(AuthStorageKey.mfaDismissed(mfaApp)) ||
        !!this.storage.get(AuthStorageKey.mfaDismissedForever(mfaApp)),
      otpSignature: this.storage.get(AuthStorageKey.otpSignature(mfaApp)),
      passcodeTokens: this.storage.get(AuthStorageKey.passcodes),
      anonymousToken: this.storage.get(AuthStorageKey.anonymousToken),
    });
  }

  /** A refused login is given up; after any other failure it stays, and the app can be opened again. */
  private handleUnreadablePerson(appName: string, error: HttpErrorResponse) {
    if (error.status === 401 || error.status === 403) {
      return of(
        AuthenticationApiActions.initialiseAuthenticationFailure({ error }),
        AppCoreActions.initialiseApp({ appName }),
      );
    }
    this.toasts.error('ERROR_APP_FAILED');
    return of(
      AppCoreActions.initialiseAppFailure({ error }),
      AppRoutingActions.goToPage({ urlSegments: [AppPagePath.failedToLoad, appName] }),
    );
  }
}
