import {
  HttpErrorResponse,
  HttpEvent,
  HttpHandlerFn,
  HttpInterceptorFn,
  HttpRequest,
} from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, finalize, map, Observable, of, shareReplay, switchMap, throwError } from 'rxjs';
import { ApiUrls, isApiUrl } from '@core/rest/api-urls';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { UserAuthInfo } from './auth.models';
import { AuthenticationApiService } from './authentication-api.service';
import { AuthInterceptorActions } from './store/authentication.actions';
import { AuthenticationFacadeService } from './store/authentication-facade.service';
import { StoredLoginService } from './stored-login.service';

/** A login that ends, or can't be renewed, gains nothing from a renewal. */
const NEVER_RENEWED = /\/(refresh-token|auth\/logout)\//;

export const authInterceptor: HttpInterceptorFn = (request, next) =>
  inject(AuthInterceptor).intercept(request, next);

/** Signs the requests to the API while somebody is signed in, and renews a login that has run out. */
@Injectable({ providedIn: 'root' })
export class AuthInterceptor {
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly storedLogins = inject(StoredLoginService);

  /** The renewals that are under way, by the token that was refused. */
  private readonly renewals = new Map<string, Observable<UserAuthInfo>>();

  intercept(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    const login = currentValue(this.authentication.getUserAuthInfo());
    const appName = currentValue(this.appCore.getAppName());
    if (!isApiUrl(request.url) || request.headers.has('Authorization')) return next(request);
    const formerApp = request.method !== 'GET' && appName && getOtherApp(request.url, appName);
    if (formerApp) {
      // A write that waited its turn while its app was left.
      const stored = this.storedLogins.get(formerApp);
      return next(stored ? this.requestWithAuth(request, stored) : request);
    }
    if (!login || !appName) return next(request);

    return next(this.requestWithAuth(request, login)).pipe(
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
    return request.clone({ setHeaders: { Authorization: `Token ${auth.token}` } });
  }

  /** The refresh token that was stored last, for a login that came without one. */
  getRefreshToken(appName: string, login: UserAuthInfo): string | undefined {
    return this.storedLogins.getOwn(appName, login)?.auth.refresh_token;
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
    return defer(() => {
      const newerAuth = this.storedLogins.getNewer(appName, refused)?.auth;
      if (newerAuth) return of(newerAuth);
      const refreshToken = refused.auth.refresh_token || this.getRefreshToken(appName, refused);
      return refreshToken
        ? this.authenticationApi.refreshAuthToken(appName, refreshToken)
        : throwError(() => error);
    }).pipe(
      catchError((failure: HttpErrorResponse) => {
        if (failure.status !== 401) return throwError(() => failure);
        // Another tab may have used the same refresh token a moment earlier.
        const newerAuth = this.storedLogins.getNewer(appName, refused)?.auth;
        if (newerAuth) return of(newerAuth);
        if (this.getHeldLogin(appName, refused)) {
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
    if (!stored) this.authenticationApi.logout(renewed).subscribe();
    else if (stored.auth.token === refused.auth.token) this.storedLogins.put(appName, renewed);
  }
}

/** The app whose address this is, unless it is the open one. */
function getOtherApp(url: string, openApp: string): string | undefined {
  const [, name] = /^(?:v2\/)?apps\/([^/]+)\//.exec(url.slice(ApiUrls.baseUrl('/').length)) ?? [];
  return name && name !== encodeURIComponent(openApp) ? decodeURIComponent(name) : undefined;
}
