import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { routerNavigatedAction } from '@ngrx/router-store';
import { Action } from '@ngrx/store';
import {
  concat,
  exhaustMap,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  pairwise,
  shareReplay,
  startWith,
  switchMap,
  take,
  takeUntil,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { PortalService } from '@core/portals/portal.service';
import { isToldByHttpLayer } from '@core/rest/request-failure';
import { NavigationHistoryActions } from '@core/routing/navigation-history/store/navigation-history.actions';
import { getRequestedUrl } from '@core/routing/requested-url';
import { isUnprotectedPage, RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { StorageService } from '@core/services/storage.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { CurrentPersonService } from '@core/store/current-person.service';
import { currentValue } from '@core/store/current-value';
import { AuthStorageKey } from '../auth-storage';
import { LoginEndService } from '../login-end.service';
import { SsoService } from '../sso.service';
import { StoredLoginService } from '../stored-login.service';
import { AuthenticationFacadeService } from './authentication-facade.service';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from './authentication.actions';

/** Nobody waits longer for the server before the next person may use the device. */
const LONGEST_LOGOUT_MS = 3000;
/** The browser's "online" doesn't come when a Wi-Fi that was there all along leads to the internet again. */
const RETRY_PAUSE_MS = 30_000;

/** Ends a login, whichever way that comes about, and leads to the next one. */
@Injectable()
export class LoginEndEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly loginEnd = inject(LoginEndService);
  private readonly portals = inject(PortalService);
  private readonly router = inject(Router);
  private readonly ssoService = inject(SsoService);
  private readonly storage = inject(StorageService);
  private readonly storedLogins = inject(StoredLoginService);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  readonly logout$ = createEffect(() =>
    this.withFormerLogin(AuthenticationActions.logout).pipe(
      exhaustMap(({ appName, login }) => {
        if (!login) return [undefined];
        const ended$ = currentValue(this.authentication.hasAppAccess())
          ? this.loginEnd.endEverywhere(appName, login)
          : this.loginEnd.abandon(appName, login);
        // The request goes on when it isn't waited for any longer.
        return merge(ended$.pipe(shareReplay(1)), timer(LONGEST_LOGOUT_MS)).pipe(
          take(1),
          takeUntil(this.currentPerson.changed$),
        );
      }),
      map(() => AuthenticationActions.logoutSuccess()),
    ),
  );

  readonly abandonLogin$ = createEffect(
    () =>
      this.withFormerLogin(AuthenticationActions.abandonLogin).pipe(
        mergeMap(({ appName, login }) => (login ? this.loginEnd.abandon(appName, login) : [])),
      ),
    { dispatch: false },
  );

  /** When somebody else logs in, the former person's login ends. */
  readonly endReplacedLogin$ = createEffect(
    () =>
      this.withFormerLogin(
        AuthenticationApiActions.loginGetTokenSuccess,
        AuthenticationApiActions.exchangeAuthTokenSuccess,
      ).pipe(
        mergeMap(({ appName, login: held }) => {
          const login = held ?? this.storedLogins.get(appName);
          return login && login.user.username !== currentValue(this.authentication.getUser())?.username
            ? this.loginEnd.endEverywhere(appName, login)
            : [];
        }),
      ),
    { dispatch: false },
  );

  /** Forgets a login that the server refuses, also for the portal that handed it on, unless that has a newer one. */
  readonly clearRefusedLogin$ = createEffect(
    () =>
      this.withFormerLogin(
        AuthenticationApiActions.initialiseAuthenticationFailure,
        AuthInterceptorActions.refreshTokenFailure,
      ).pipe(
        tap(({ action, appName, login }) => {
          if (!login || !('error' in action)) return;
          const { auth } = this.storedLogins.getNewest(appName, login);
          const holders = this.storedLogins.getHolders(auth.refresh_token);
          this.storedLogins.removeOwn(appName, login);
          const portal = this.portals.getPortalConfigForApp(appName)?.portal;
          if (portal && holders.has(portal)) this.storage.clear(AuthStorageKey.login(portal));
        }),
      ),
    { dispatch: false },
  );

  /** Another tab has ended the login, or replaced it. A page from the browser's history hears of it by `pageshow`. */
  readonly noticeLoginEndedElsewhere$ = createEffect(() =>
    merge(fromEvent(this.window, 'storage'), fromEvent(this.window, 'pageshow')).pipe(
      concatLatestFrom(() => [
        this.appCore.getAppName(),
        this.authentication.getUserAuthInfo(),
        // Until the person has been read, the login isn't stored yet.
        this.authentication.getAuthenticatedPerson(),
      ]),
      filter(
        ([, appName, login, person]) =>
          !!appName && !!login && !!person && !this.storedLogins.getOwn(appName, login),
      ),
      map(() => AuthInterceptorActions.refreshTokenFailure({})),
    ),
  );

  readonly redirectToLogin$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.logoutSuccess),
      switchMap(() => this.goToLogin()),
    ),
  );

  readonly askForNewLogin$ = createEffect(() =>
    this.withFormerLogin(AuthInterceptorActions.refreshTokenFailure).pipe(
      // A provider's token in the address brings the next login by itself.
      filter(() => !this.ssoService.hasReturnedToken()),
      switchMap(({ action, login }) => {
        const error = 'error' in action ? action.error : undefined;
        if (!isToldByHttpLayer(error)) {
          this.toasts.notify(error ? 'AUTHENTICATION_SESSION_EXPIRED' : 'AUTHENTICATION_ENDED_ELSEWHERE');
        }
        const redirectUrl = getRequestedUrl(this.router);
        // The link in a password e-mail works without a login.
        if (isUnprotectedPage(redirectUrl)) return [];
        const redirectUser = login?.user.username;
        return concat(
          of(AuthenticationActions.setRedirectUrl({ redirectUrl, redirectUser })),
          this.goToLogin(),
        );
      }),
    ),
  );

  /** Tries until the login page is open: without a connection its code can't be loaded. */
  private goToLogin(): Observable<Action> {
    return merge(fromEvent(this.window, 'online'), interval(RETRY_PAUSE_MS)).pipe(
      takeWhile(
        () => !isUnprotectedPage(this.router.url) && !currentValue(this.authentication.hasAppAccess()),
      ),
      startWith(undefined),
      mergeMap(() => [
        AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }),
        NavigationHistoryActions.forget(),
      ]),
      takeUntil(
        this.actions$.pipe(
          ofType(AppCoreActions.initialiseApp, routerNavigatedAction),
          // Who looks around on the page that is still open needs the login all the same.
          filter(({ type }) => type !== routerNavigatedAction.type || isUnprotectedPage(this.router.url)),
        ),
      ),
    );
  }

  /** These actions, each with the login that was held before it: most of them take it out of the store. */
  private withFormerLogin(...kinds: Action[]) {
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
}
