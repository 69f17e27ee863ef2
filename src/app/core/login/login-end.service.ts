import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  catchError,
  defer,
  EMPTY,
  forkJoin,
  ignoreElements,
  MonoTypeOperatorFunction,
  Observable,
  of,
  race,
  shareReplay,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';
import { inBackground } from '@core/rest/background-request';
import { UserAuthInfo } from './auth.models';
import { AuthenticationApiService } from './authentication-api.service';
import { StoredLoginService } from './stored-login.service';

/**
 * Ends logins, on this device at once: the page may be closed before the server has answered. They count as ended
 * whatever it answers.
 */
@Injectable({ providedIn: 'root' })
export class LoginEndService {
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly storedLogins = inject(StoredLoginService);

  /** Also for the other apps that hold this login. */
  endEverywhere(appName: string, login: UserAuthInfo): Observable<unknown> {
    const ended = this.storedLogins.removeEverywhere(appName, login);
    return forkJoin(ended.map((each) => this.end(appName, each)));
  }

  /** For a login that is broken off before the app has opened. The portal that it came from keeps its own. */
  abandon(appName: string, login: UserAuthInfo): Observable<unknown> {
    const { auth } = this.storedLogins.getNewest(appName, login);
    this.storedLogins.removeOwn(appName, login);
    const isHeldElsewhere = this.storedLogins.getHolders(auth.refresh_token).size > 0;
    return this.end(appName, {
      ...login,
      auth: isHeldElsewhere ? { ...auth, refresh_token: undefined } : auth,
    });
  }

  /** A logout with an access token that has run out is refused, so that token is renewed for it. */
  end(appName: string, login: UserAuthInfo): Observable<unknown> {
    const { refresh_token } = login.auth;
    return this.authenticationApi.logout(login).pipe(
      catchError((error: HttpErrorResponse) =>
        error.status === 401 && refresh_token
          ? this.authenticationApi
              .refreshAuthToken(appName, refresh_token, inBackground())
              .pipe(
                switchMap((renewed) =>
                  this.authenticationApi.logout({ ...login, auth: { ...login.auth, ...renewed } }),
                ),
              )
          : throwError(() => error),
      ),
      catchError(() => of(undefined)),
    );
  }

  /**
   * For a request that opens a login. Once nobody waits for it any longer, somebody else may use the device: what
   * is answered then is dropped, and the fresh login ended.
   */
  unlessGivenUp<T extends UserAuthInfo>(
    appName: string,
    givenUp$: Observable<unknown>,
  ): MonoTypeOperatorFunction<T> {
    return (login$) =>
      defer(() => {
        const answer$ = login$.pipe(shareReplay(1));
        const ended$ = answer$.pipe(
          switchMap((login) => this.end(appName, login)),
          catchError(() => EMPTY),
        );
        return race(
          answer$,
          givenUp$.pipe(
            take(1),
            tap(() => ended$.subscribe()),
            ignoreElements(),
          ),
        );
      });
  }
}
