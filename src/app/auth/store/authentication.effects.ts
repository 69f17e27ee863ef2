/*
 * Keeps the login in the store, the browser's storage and the server in step. When an app is
 * opened, the stored login is restored and the person is read with it; a refusal ends in a new
 * start without that login or in a request for a second factor. Later changes of the login are
 * written to the storage by effects that dispatch nothing. Logout, refusal and an end in another
 * tab each take the login away, and lead to the login page where that is needed. Effects run after
 * the reducers, so those that need the login from before an action get it through
 * `withFormerLogin`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  catchError,
  concatMap,
  exhaustMap,
  filter,
  forkJoin,
  from,
  fromEvent,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  pairwise,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { PortalService } from '@content/portals/portal.service';
import { AnalyticsEvent } from '@core/analytics/analytics.models';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { MfaSecurityEnum } from '@core/api-model/app.enums';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { inBackground } from '@core/rest/background-request';
import { isRefusal, isToldByHttpLayer } from '@core/rest/request-failure';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { NavigationHistoryActions } from '@core/routing/navigation-history/navigation-history.actions';
import { getRequestedUrl, isOpenPage } from '@core/routing/requested-url';
import { AppPagePath, RoutePath } from '@core/routing/route-paths';
import { AnonymousTokenService } from '@core/services/anonymous-token.service';
import { StorageService } from '@core/services/storage.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreActions, AppCoreApiActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ToastService } from '@ui/frame/toast.service';
import { AuthStorageKey } from '../auth-storage';
import { UserAuthInfo } from '../auth.models';
import { AuthenticationApiService } from '../authentication-api.service';
import { MfaApiService } from '../mfa-api.service';
import { SsoService } from '../sso.service';
import { StoredLoginService } from '../stored-login.service';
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
  private readonly storedLogins = inject(StoredLoginService);
  private readonly mfaApi = inject(MfaApiService);
  private readonly ssoService = inject(SsoService);
  private readonly router = inject(Router);
  private readonly window = inject(WindowToken);
  private readonly toasts = inject(ToastService);
  /**
   * Drops answers that arrive after another app has been opened, and sends nothing while no app is
   * open.
   */
  private readonly request = injectAppRequest();

  /**
   * Ends requests for the person that are still under way. A late answer would otherwise put the
   * person back into the store after the sign-out.
   */
  private readonly signedOut$ = this.actions$.pipe(
    ofType(AuthenticationActions.logoutSuccess, AuthInterceptorActions.refreshTokenFailure),
  );

  /**
   * Waits for the first settings that are loaded after `initialiseApp`; `take(1)` keeps a later
   * reload of them from restoring the login again. If another app is opened meanwhile, `switchMap`
   * gives up waiting for the former one. The stored login is read only after the token backup has
   * been loaded, and a backup that fails doesn't hold up the start.
   */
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
        // While a code is due the person is read after it.
        if (!userAuthInfo || userAuthInfo.meta.mfa_required)
          return of(AuthenticationApiActions.initialiseAuthenticationSuccess({}));
        // `switchMap` alone would end this request only when the next login has been restored.
        // `takeUntil` ends it as soon as an app is opened, so that a slow answer isn't taken for
        // the new app's.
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
   * Runs only if the storage had no token. The action it dispatches makes `persistAnonToken$`
   * store the new one, so the next visit finds it.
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

  readonly persistAnonToken$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.setAnonymousToken),
        tap(({ anonymousToken }) => this.storage.put(AuthStorageKey.anonymousToken, anonymousToken)),
      ),
    { dispatch: false },
  );

  /**
   * The login is taken from the store and not from the action: the reducers have already handled
   * the action, so this is the new state, whichever of the four it was.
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
          // An action may name the app that its login is for; otherwise it belongs to the open
          // one.
          const appName = ('app' in action && action.app) || openApp;
          if (!userAuthInfo || !appName) return;
          const isRenewal = action.type === AuthInterceptorActions.refreshTokenSuccess.type;
          // A renewal may arrive after the login has been removed from the storage, for instance
          // by a logout in another tab. Storing it then would bring the ended login back.
          if (isRenewal && !this.storedLogins.getOwn(appName, userAuthInfo)) return;
          if (action.type === AuthenticationApiActions.exchangeAuthTokenSuccess.type) {
            // Makes `restore` report the second factor as dismissed for this app on the next
            // visit.
            this.storage.put(AuthStorageKey.mfaDismissed(appName), true);
          }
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
          // An empty `stored` adds nothing when it is spread. Where both know an app, the entry
          // from this tab's store wins.
          this.storage.put(AuthStorageKey.passcodes, { ...stored, ...passcodeTokens });
        }),
      ),
    { dispatch: false },
  );

  /**
   * The signature is stored under the name of the open app; without one nothing is written.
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

  /** A login that the server refuses is no good for the portal that it came from either; a newer one there is. */
  readonly clearRefusedLogin$ = createEffect(
    () =>
      this.withFormerLogin(
        AuthenticationApiActions.initialiseAuthenticationFailure,
        AuthInterceptorActions.refreshTokenFailure,
      ).pipe(
        tap(({ action, appName, login }) => {
          // `noticeLoginEndedElsewhere$` sends its failure without an `error`. That login has
          // already gone from the storage, so there is nothing to clear.
          if (!login || !('error' in action)) return;
          const { auth } = this.storedLogins.getNewest(appName, login);
          const holders = this.storedLogins.getHolders(auth.refresh_token);
          this.storedLogins.removeOwn(appName, login);
          const portal = this.portals.getPortalConfigForApp(appName)?.portal;
          // The portal is matched by refresh token: its entry goes only if it is among the holders
          // of the very token that was refused.
          if (portal && holders.has(portal)) this.storage.clear(AuthStorageKey.login(portal));
        }),
      ),
    { dispatch: false },
  );

  /**
   * Success and failure both end in `logoutSuccess`, so nobody stays signed in here because the
   * server couldn't be reached. `exhaustMap` ignores another logout while the first is being sent.
   * Without a former login there is nothing to tell the server.
   */
  readonly logout$ = createEffect(() =>
    this.withFormerLogin(AuthenticationActions.logout).pipe(
      exhaustMap(({ appName, login }) =>
        login
          ? this.request(
              () => this.endLogin(appName, login),
              () => AuthenticationActions.logoutSuccess(),
              () => AuthenticationActions.logoutSuccess(),
            )
          : of(AuthenticationActions.logoutSuccess()),
      ),
    ),
  );

  /**
   * Nothing is dispatched, as the server's answer changes nothing here. Without a former login the
   * empty array completes at once.
   */
  readonly abandonLogin$ = createEffect(
    () =>
      this.withFormerLogin(AuthenticationActions.abandonLogin).pipe(
        mergeMap(({ appName, login }) => (login ? this.abandon(appName, login) : [])),
      ),
    { dispatch: false },
  );

  /** A page that comes back from the browser's history has missed what was stored meanwhile. */
  readonly noticeLoginEndedElsewhere$ = createEffect(() =>
    merge(fromEvent(this.window, 'storage'), fromEvent(this.window, 'pageshow')).pipe(
      concatLatestFrom(() => [
        this.appCore.getAppName(),
        this.authentication.getUserAuthInfo(),
        // Before that a login isn't stored.
        this.authentication.getAuthenticatedPerson(),
      ]),
      filter(
        ([, appName, login, person]) =>
          !!appName && !!login && !!person && !this.storedLogins.getOwn(appName, login),
      ),
      map(() => AuthInterceptorActions.refreshTokenFailure({})),
    ),
  );

  /**
   * Unlike `askForNewLogin$`, this remembers no address to return to after the next login.
   */
  readonly redirectToLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.logoutSuccess),
      mergeMap(() => goToLogin()),
    ),
  );

  readonly askForNewLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthInterceptorActions.refreshTokenFailure),
      // The new login may be in the address already.
      filter(() => !this.ssoService.hasReturnedToken()),
      mergeMap(({ error }) => {
        // Failures that the HTTP layer has already reported get no second message. Of the others,
        // one with an error is shown as an expired session and one without as a login that was
        // ended elsewhere.
        if (!isToldByHttpLayer(error)) {
          this.toasts.notify(error ? 'AUTHENTICATION_SESSION_EXPIRED' : 'AUTHENTICATION_ENDED_ELSEWHERE');
        }
        const redirectUrl = getRequestedUrl(this.router);
        // The link in a password e-mail works without a login.
        if (isOpenPage(redirectUrl)) return [];
        // The address is read and stored before the actions that lead to the login page, as the
        // router would name that page afterwards.
        return [AuthenticationActions.setRedirectUrl({ redirectUrl }), ...goToLogin()];
      }),
    ),
  );

  /**
   * A newer refresh replaces one that is still running. A sign-out ends it without any action, so
   * neither a person nor a failure is reported for a login that is gone.
   */
  readonly refreshAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.refreshAuthenticatedPerson),
      switchMap(({ appName }) =>
        this.request(
          () => this.authenticationApi.getAuthenticatedPerson(appName, inBackground()),
          ({ body }) =>
            AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson: body }),
          AuthenticationApiActions.refreshAuthenticatedPersonFailure,
        ).pipe(takeUntil(this.signedOut$)),
      ),
    ),
  );

  /**
   * `concatMap` sends one patch after the other, so the answers reach the store in the order of
   * the changes. With `switchMap` a second change would cut off the first, and with `mergeMap` an
   * older answer could arrive last and replace the newer person.
   */
  readonly patchAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.patchAuthenticatedPerson),
      concatMap(({ patch }) =>
        this.request(
          (appName) => this.userProfileApi.patchUserProfile(appName, patch),
          (authenticatedPerson) =>
            AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson }),
          (failure) => {
            // Nobody should believe to be hidden while others still see them.
            this.toasts.failure(failure.error);
            // Returned besides the toast, because `request` needs an action for the failure as
            // well.
            return AuthenticationApiActions.refreshAuthenticatedPersonFailure(failure);
          },
        ).pipe(takeUntil(this.signedOut$)),
      ),
    ),
  );

  /**
   * Asks only for somebody who is signed in. The error is caught inside `switchMap`; caught
   * further out, it would end the effect and later refreshes would go unanswered.
   */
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

  /**
   * `initialiseAuthenticationSuccess` also comes without a person, for a visitor or while a second
   * factor is due. The filter skips those.
   */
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
          // On `initialiseAppSuccess` there may be no user, and on `completed` the settings may be
          // missing. The event needs both.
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
    // The login is looked up under the app itself, while the second factor's values come from
    // `mfaApp`. Either of the two dismissals is enough, and one that was never stored counts as
    // not dismissed.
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

  /** These actions, each with the login that was held before it: most of them take it out of the store. */
  private withFormerLogin(...kinds: Action[]) {
    // Each action is paired with the login that the store holds after it, and `pairwise` then
    // hands over the login from the action before. If a sign-in leaves a login in the store and
    // the next action is a logout that clears it, the result is the logout together with that
    // login. The filter has to come after `pairwise`: before it, the login would date from the
    // last action of the wanted kinds. The very first action has no predecessor and isn't passed
    // on.
    return this.actions$.pipe(
      map((action) => ({ action, login: currentValue(this.authentication.getUserAuthInfo()) })),
      pairwise(),
      filter(([, { action }]) => kinds.some(({ type }) => type === action.type)),
      map(([{ login }, { action }]) => ({
        action,
        login,
        appName: currentValue(this.appCore.getAppName()) ?? '',
      })),
    );
  }

  /** It leaves the storage at once: the page may be closed before the server has answered. */
  private endLogin(appName: string, login: UserAuthInfo): Observable<unknown> {
    // Without access to the app the login counts as broken off at the door, and is ended for this
    // app alone.
    if (!currentValue(this.authentication.hasAppAccess())) return this.abandon(appName, login);
    const ended = this.storedLogins.removeEverywhere(appName, login);
    // One request for each login that `removeEverywhere` returns. `forkJoin` answers once, when
    // all are done, or fails with the first error; `logout$` treats both alike.
    return forkJoin(ended.map((each) => this.authenticationApi.logout(each)));
  }

  /** Who breaks off at the door of an app stays signed in to the portal that they came from. */
  private abandon(appName: string, login: UserAuthInfo): Observable<unknown> {
    const { auth } = this.storedLogins.getNewest(appName, login);
    this.storedLogins.removeOwn(appName, login);
    // Counted after `removeOwn`, so that this app's own copy isn't among the holders. If a portal
    // shares the token, one holder is left and the check is true; if nobody does, it is false.
    const isHeldElsewhere = this.storedLogins.getHolders(auth.refresh_token).size > 0;
    // While somebody else still holds the refresh token it is left out of the request, so this
    // logout doesn't hand in a token that is in use there.
    return this.authenticationApi.logout({
      ...login,
      auth: isHeldElsewhere ? { ...auth, refresh_token: undefined } : auth,
    });
  }

  /** A refused login is given up, unless all it lacks is a second factor that was switched on since. */
  private handleRefusedLogin(appName: string, error: HttpErrorResponse): Observable<Action> {
    // The order matters. The failure makes `clearRefusedLogin$` take the login out of the storage,
    // and only then may the app start again, or it would restore the same login and be refused
    // once more. The new start also ends the request in `initialiseAuthenticatedPerson$` through
    // its `takeUntil`, so nothing could follow it.
    const giveUp = [
      AuthenticationApiActions.initialiseAuthenticationFailure({ error }),
      AppCoreActions.initialiseApp({ appName }),
    ];
    const security = currentValue(this.appCore.getAppSettings())?.mfa_security;
    // Only a 403 can mean a missing second factor, and not in an app whose setting is `Hide`.
    // Everything else gives up without asking for devices.
    if (error.status !== 403 || security === MfaSecurityEnum.Hide) return from(giveUp);

    // With the setting `Password` and no device the login is given up; with one device a code
    // becomes due and `hasDevice` is true. Under another setting a code is due even without a
    // device, with `hasDevice` false. The success without a person lets the start go on until the
    // code is entered. If the devices can't be read, the login is given up as well.
    return this.mfaApi.getDevices(appName).pipe(
      mergeMap(({ length }): Action[] =>
        length || security !== MfaSecurityEnum.Password
          ? [
              AuthenticationActions.mfaBecameDue({ hasDevice: length > 0 }),
              AuthenticationApiActions.initialiseAuthenticationSuccess({}),
            ]
          : giveUp,
      ),
      catchError(() => giveUp),
    );
  }

  /** After a failure that is no refusal the login stays, and the app can be opened again. */
  private handleUnreadablePerson(appName: string, error: HttpErrorResponse): Observable<Action> {
    // Only a refusal may cost somebody their login. Other failures, such as a lost connection,
    // must not reach `handleRefusedLogin`, which can have it removed from the storage.
    if (isRefusal(error)) return this.handleRefusedLogin(appName, error);
    this.toasts.error('ERROR_APP_FAILED');
    return of(
      AppCoreActions.initialiseAppFailure({ error }),
      AppRoutingActions.goToPage({ urlSegments: [AppPagePath.failedToLoad, appName] }),
    );
  }
}

/**
 * Shared by the logout and the failed renewal, so that both lead to the login page and drop the
 * navigation history in the same way.
 */
function goToLogin(): Action[] {
  return [
    AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }),
    NavigationHistoryActions.forget(),
  ];
}
