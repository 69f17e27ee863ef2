/*
 * Turns a token brought back from an identity provider into a login, and dispatches ssoHasSettled
 * when the outcome is known. Once an app has been initialised, a missing token settles the matter
 * at once, while a returned one is validated and then weighed against the login already held. An
 * accepted login goes out as exchangeAuthTokenSuccess, and settleAfterExchange$ settles it later.
 * A change-over to another person dispatches initialiseApp instead of settling.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { routerNavigatedAction } from '@ngrx/router-store';
import { Action } from '@ngrx/store';
import { catchError, defaultIfEmpty, map, merge, mergeMap, Observable, of, switchMap, take } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { StorageService } from '@core/services/storage.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { currentValue } from '@core/store/current-value';
import { AuthStorageKey } from '../auth-storage';
import { SsoArrival, UserAuthInfo } from '../auth.models';
import { LoginEndService } from '../login-end.service';
import { SsoAuthService } from '../sso-auth.service';
import { SsoService } from '../sso.service';
import { StoredLoginService } from '../stored-login.service';
import { AuthenticationFacadeService } from './authentication-facade.service';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from './authentication.actions';

/**
 * A validated login with the app it was requested for. The signature is kept apart from
 * userAuthInfo, because the two are stored under different keys.
 */
interface Exchanged {
  appName: string;
  userAuthInfo: UserAuthInfo;
  otpSignature?: string;
}

/** Takes the token of an identity provider. No page is let in until that has settled. */
@Injectable()
export class SsoEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly loginEnd = inject(LoginEndService);
  private readonly ssoAuthService = inject(SsoAuthService);
  private readonly ssoService = inject(SsoService);
  private readonly storage = inject(StorageService);
  private readonly storedLogins = inject(StoredLoginService);
  private readonly toasts = inject(ToastService);

  readonly listenForSsoAuthToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      concatLatestFrom(() => this.appCore.getAppName()),
      map(([, appName = '']) => {
        const returned = this.ssoService.takeReturnedToken(appName);
        return returned
          ? AuthenticationActions.ssoExchangeToken(returned)
          : AuthenticationActions.ssoHasSettled();
      }),
    ),
  );

  readonly ssoExchangeToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.ssoExchangeToken),
      mergeMap(({ authToken, arrival, redirectUser }) => {
        // Read once before the request, so that a change-over, the signature and the ending of a
        // login all refer to the app that was open when the exchange began, however late the
        // answer comes.
        const appName = currentValue(this.appCore.getAppName()) ?? '';
        // The catchError sits inside the outer mergeMap, so a failure ends this exchange only and
        // the effect goes on listening. If the chain completes without any action, defaultIfEmpty
        // still settles; otherwise the pages that wait for it would stay shut.
        return this.ssoAuthService.validate(authToken).pipe(
          this.loginEnd.unlessGivenUp(appName, this.whenGivenUp(arrival)),
          map(({ otp_signature: otpSignature, ...userAuthInfo }) => ({
            appName,
            userAuthInfo,
            otpSignature,
          })),
          mergeMap((exchanged) =>
            merge(this.leaveOthersPage(exchanged, redirectUser), this.takeLogin(exchanged, arrival)),
          ),
          catchError((error) => {
            // The array is emitted in order, so the failure is dispatched before the waiting pages
            // are released.
            this.toasts.failure(error);
            return [
              AuthenticationApiActions.exchangeAuthTokenFailure({ error }),
              AuthenticationActions.ssoHasSettled(),
            ];
          }),
          defaultIfEmpty(AuthenticationActions.ssoHasSettled()),
        );
      }),
    ),
  );

  /** Waits until the person has been read, unless the login page has to open for a step that is due first. */
  readonly settleAfterExchange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.exchangeAuthTokenSuccess),
      concatLatestFrom(() => this.authentication.hasPassedAllSteps()),
      switchMap(([, hasPassed]) =>
        hasPassed
          ? this.actions$.pipe(
              ofType(
                AuthenticationActions.completed,
                AuthenticationApiActions.getAuthenticatedPersonFailure,
                AuthInterceptorActions.refreshTokenFailure,
              ),
              take(1),
            )
          : of(undefined),
      ),
      map(() => AuthenticationActions.ssoHasSettled()),
    ),
  );

  /** In a phone's app the login page stays open meanwhile, and can be left. */
  private whenGivenUp(arrival: SsoArrival | undefined): Observable<unknown> {
    const ends = [AuthenticationActions.logout, AppCoreActions.initialiseApp];
    // Without an arrival, a finished navigation gives the exchange up, just as a logout or a new
    // initialisation does. With one, navigation is left out of the list, so the app may change
    // pages while the request runs.
    return this.actions$.pipe(ofType(...ends, ...(arrival ? [] : [routerNavigatedAction])));
  }

  /**
   * Compares the user name that came with the request to the one that was validated. For
   * redirectUser 'u1' and a login of 'u2' it goes to the app's root, with replaceUrl so that the
   * page meant for 'u1' doesn't stay in the history. No redirectUser, or the same one, gives an
   * empty array and leaves the page alone. Being listed first in the merge, this action goes out
   * before those of takeLogin.
   */
  private leaveOthersPage({ appName, userAuthInfo }: Exchanged, redirectUser: string | undefined): Action[] {
    return !redirectUser || redirectUser === userAuthInfo.user.username
      ? []
      : [AppRoutingActions.goToPage({ urlSegments: [appName], extras: { replaceUrl: true } })];
  }

  private takeLogin(exchanged: Exchanged, arrival: SsoArrival | undefined): Observable<Action> {
    const { appName, userAuthInfo } = exchanged;
    const held = currentValue(this.authentication.getUserAuthInfo());
    const isSignedIn = !!currentValue(this.authentication.getAuthenticatedPerson());
    // Only a different person who is signed in, met by a login that has an arrival, gets past this
    // condition. In the other cases the login is accepted directly, and LoginStorageEffects stores
    // it when it hears the action.
    if (!arrival || !held || !isSignedIn || held.user.username === userAuthInfo.user.username) {
      this.keepSignature(exchanged);
      return of(AuthenticationApiActions.exchangeAuthTokenSuccess(exchanged));
    }

    // Only an arrival of 'link' asks first; any other kind changes over without a question.
    return (arrival === 'link' ? this.askToChangeOver(held, userAuthInfo) : of(true)).pipe(
      map((changesOver) => {
        // On a refusal it is the offered login that is ended, while the held one stays as it was.
        // The ending isn't awaited, so settling doesn't depend on its answer.
        if (!changesOver) {
          this.loginEnd.end(appName, userAuthInfo).subscribe();
          return AuthenticationActions.ssoHasSettled();
        }
        this.loginEnd.endEverywhere(appName, held).subscribe();

        // No exchangeAuthTokenSuccess is dispatched on this way, so LoginStorageEffects doesn't
        // store the login and it has to be done here. All three writes come before initialiseApp
        // is dispatched, so the restarted app finds the new login in storage.
        this.keepSignature(exchanged);
        this.storage.put(AuthStorageKey.mfaDismissed(appName), true);
        this.storedLogins.put(appName, userAuthInfo);
        // Nothing that was loaded for the one person may stay for the other.
        return AppCoreActions.initialiseApp({ appName });
      }),
    );
  }

  /** Anybody can send a link that holds a login of their own, and read what is then entered under it. */
  private askToChangeOver(held: UserAuthInfo, offered: UserAuthInfo): Observable<boolean> {
    // A dialog that closes without giving a value counts as a refusal through defaultIfEmpty,
    // which keeps the held login.
    return this.dialogs
      .showConfirm({
        title: 'AUTHENTICATION_CHANGE_OVER_TITLE',
        message: 'AUTHENTICATION_CHANGE_OVER_MESSAGE',
        cancelText: 'AUTHENTICATION_CHANGE_OVER_CANCEL',
        confirmText: 'AUTHENTICATION_CHANGE_OVER_CONFIRM',
        translateParams: { current: held.user.username, other: offered.user.username },
        backdropDismiss: false,
      })
      .pipe(defaultIfEmpty(false));
  }

  /**
   * An exchange without a signature leaves one that is already stored for the app untouched.
   */
  private keepSignature({ appName, otpSignature }: Exchanged): void {
    if (otpSignature) this.storage.put(AuthStorageKey.otpSignature(appName), otpSignature);
  }
}
