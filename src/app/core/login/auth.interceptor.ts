import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandlerFn,
  HttpInterceptorFn,
  HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  finalize,
  map,
  Observable,
  of,
  shareReplay,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';
import { ApiUrls, isApiUrl } from '@core/rest/api-urls';
import { RequestHeaders } from '@core/rest/request-headers';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { BasicAuth, UserAuthInfo } from './auth.models';
import { AuthenticationApiService } from './authentication-api.service';
import { LoginEndService } from './login-end.service';
import { RequestLoginService } from './request-login.service';
import { AuthenticationFacadeService } from './store/authentication-facade.service';
import { AuthInterceptorActions } from './store/authentication.actions';
import { StoredLoginService } from './stored-login.service';

/** Requests that a refusal ends: the renewal itself, and the logout. */
const NEVER_RENEWED = /\/(refresh-token|auth\/logout)\//;

/** For the renewal of another tab, which may never be answered. */
const LONGEST_WAIT_MS = 10_000;

export const authInterceptor: HttpInterceptorFn = (request, next) =>
  inject(AuthInterceptor).intercept(request, next);

/** Signs the requests to the API while somebody is signed in, and renews a login that has run out. */
@Injectable({ providedIn: 'root' })
export class AuthInterceptor {
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly loginEnd = inject(LoginEndService);
  private readonly requestLogin = inject(RequestLoginService);
  private readonly storedLogins = inject(StoredLoginService);
  private readonly window = inject(WindowToken);

  /** The renewals that are under way, by the token that was refused. */
  private readonly renewals = new Map<string, Observable<UserAuthInfo>>();

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    if (!isApiUrl(request.url) || request.headers.has('Authorization')) return next(request);
    const appName = currentValue(this.appCore.getAppName());
    // A write may have waited its turn while its app was left.
    const formerApp = request.method !== 'GET' && appName && getOtherApp(request.url, appName);
    const login = this.requestLogin.get(formerApp || appName);
    if (!login || !appName) return next(request);

    const answer$ = next(this.requestWithAuth(request, login));
    if (formerApp) return answer$;
    return answer$.pipe(
      catchError((error: HttpErrorResponse) =>
        error.status === 401 && !NEVER_RENEWED.test(request.url)
          ? this.getRenewedLogin(appName, login, error).pipe(
              switchMap((renewed) => next(this.requestWithAuth(request, renewed))),
            )
          : throwError(() => error),
      ),
    );
  }

  requestWithAuth<T>(request: HttpRequest<T>, { auth }: UserAuthInfo): HttpRequest<T> {
    return request.clone({ setHeaders: RequestHeaders.login(auth.token) });
  }

  private getRenewedLogin(
    appName: string,
    refused: UserAuthInfo,
    error: HttpErrorResponse,
  ): Observable<UserAuthInfo> {
    const held = this.getHeldLogin(appName, refused);
    if (!held) return throwError(() => error);
    // A late answer: the login was renewed while the request was on its way.
    if (held.auth.token !== refused.auth.token) return of(held);

    const { token } = refused.auth;
    const renewal =
      this.renewals.get(token) ??
      this.renew(appName, refused, error).pipe(
        finalize(() => this.renewals.delete(token)),
        // Runs to its end even when nobody waits for it any longer: the old refresh token may be used up.
        shareReplay(1),
      );
    this.renewals.set(token, renewal);
    return renewal;
  }

  private renew(appName: string, refused: UserAuthInfo, error: HttpErrorResponse): Observable<UserAuthInfo> {
    return this.waitForOtherTabs().pipe(
      switchMap(() => this.getNewAuth(appName, refused, error)),
      catchError((failure: HttpErrorResponse) => {
        if (failure.status === 401 && this.getHeldLogin(appName, refused)) {
          this.authentication.dispatch(AuthInterceptorActions.refreshTokenFailure({ error: failure }));
        }
        return throwError(() => failure);
      }),
      map((basicAuth) => {
        const renewed = { ...refused, auth: { ...refused.auth, ...basicAuth } };
        if (!this.getHeldLogin(appName, refused)) {
          this.keepOrEnd(appName, refused, renewed);
          throw error;
        }
        this.authentication.dispatch(AuthInterceptorActions.refreshTokenSuccess({ basicAuth }));
        return renewed;
      }),
      take(1),
    );
  }

  /** Tabs that wake up together would all spend the same refresh token. The turn lasts until it is unsubscribed. */
  private waitForOtherTabs(): Observable<void> {
    const locks: LockManager | undefined = this.window.navigator.locks;
    if (!locks) return of(undefined);
    return new Observable((subscriber) => {
      const takeTurn = () =>
        new Promise<void>((release) => {
          subscriber.add(release);
          subscriber.next();
        });
      locks
        .request('login-renewal', { signal: AbortSignal.timeout(LONGEST_WAIT_MS) }, takeTurn)
        .catch(takeTurn);
    });
  }

  /** What another tab has got already, if that is still good; else a renewal with the newest refresh token. */
  private getNewAuth(
    appName: string,
    refused: UserAuthInfo,
    error: HttpErrorResponse,
  ): Observable<BasicAuth> {
    const getNewestAuth = () => this.storedLogins.getNewest(appName, refused).auth;
    const auth = getNewestAuth();
    if (auth.token !== refused.auth.token && auth.exp * 1000 > Date.now()) return of(auth);

    const used = auth.refresh_token || this.storedLogins.getOwn(appName, refused)?.auth.refresh_token;
    if (!used) return throwError(() => error);
    return this.authenticationApi.refreshAuthToken(appName, used).pipe(
      map((answer) => ({ refresh_token: used, ...answer })),
      tap(({ refresh_token }) => this.storedLogins.replaceRefreshToken(used, refresh_token)),
      catchError((failure: HttpErrorResponse) => {
        // What another tab stores shows here a moment later.
        const { token, refresh_token } = getNewestAuth();
        const wasOvertaken = token !== auth.token || refresh_token !== auth.refresh_token;
        return failure.status === 401 && wasOvertaken
          ? this.getNewAuth(appName, refused, error)
          : throwError(() => failure);
      }),
    );
  }

  /** The login in the store, unless another app has been opened or somebody else has signed in. */
  private getHeldLogin(appName: string, { user }: UserAuthInfo): UserAuthInfo | undefined {
    const held = currentValue(this.authentication.getUserAuthInfo());
    const isSameApp = currentValue(this.appCore.getAppName()) === appName;
    return isSameApp && held?.user.username === user.username ? held : undefined;
  }

  /**
   * The login was let go during its renewal. Who has only left the app needs the new tokens on return; for who
   * has signed out they must not stay valid.
   */
  private keepOrEnd(appName: string, refused: UserAuthInfo, renewed: UserAuthInfo): void {
    const stored = this.storedLogins.getOwn(appName, refused);
    if (!stored) this.loginEnd.end(appName, renewed).subscribe();
    else if (stored.auth.token === refused.auth.token) this.storedLogins.put(appName, renewed);
  }
}

/** The app whose address this is, unless it is the open one. */
function getOtherApp(url: string, openApp: string): string | undefined {
  const [, name] = /^(?:v2\/)?apps\/([^/]+)\//.exec(url.slice(ApiUrls.baseUrl('/').length)) ?? [];
  return name && name !== encodeURIComponent(openApp) ? decodeURIComponent(name) : undefined;
}
