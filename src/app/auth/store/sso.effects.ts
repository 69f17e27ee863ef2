/*
 * Sends the user to an identity provider and picks up the token on return. Once the app is
 * initialised, a returned token is exchanged for a login; exchangeAuthTokenSuccess then joins the
 * password login in LoginEffects. With or without a token the sequence ends in ssoHasSettled.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatMap, endWith, map, switchMap, tap } from 'rxjs';
import { StorageService } from '@core/services/storage.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AuthStorageKey } from '../auth-storage';
import { AuthenticationApiService } from '../authentication-api.service';
import { SsoAuthService } from '../sso-auth.service';
import { SsoService } from '../sso.service';
import { injectAppRequest } from '@core/store/app-request';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';

/** Sign-in through the identity providers of an app. */
@Injectable()
export class SsoEffects {
  private readonly actions$ = inject(Actions);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly ssoAuthService = inject(SsoAuthService);
  private readonly ssoService = inject(SsoService);
  private readonly storage = inject(StorageService);
  private readonly request = injectAppRequest();

  readonly appIdentityProviders$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.getAppIdentityProviders),
      switchMap(() =>
        this.request(
          (appName) => this.authenticationApi.getIdentityProviders(appName),
          (providers) => AuthenticationApiActions.getAppIdentityProvidersSuccess({ providers }),
          AuthenticationApiActions.getAppIdentityProvidersFailure,
        ),
      ),
    ),
  );

  /**
   * Dispatches nothing, as the login goes on only when the app is initialised with a returned
   * token; void marks the result of open as deliberately ignored.
   */
  readonly ssoOpenLogin$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.ssoOpenLogin),
        tap(({ loginUrl }) => void this.ssoService.open(loginUrl)),
      ),
    { dispatch: false },
  );

  /** Until this has settled no page is let in, so that a returning user isn't sent to the login. */
  readonly listenForSsoAuthToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      map(() => {
        // Without a token there is nothing to exchange, so ssoHasSettled follows at once; with
        // one, ssoExchangeToken$ dispatches it later.
        const authToken = this.ssoService.takeReturnedToken();
        return authToken
          ? AuthenticationActions.ssoExchangeToken({ authToken })
          : AuthenticationActions.ssoHasSettled();
      }),
    ),
  );

  /**
   * endWith adds ssoHasSettled when the request completes, after its success or failure action, so
   * a rejected token doesn't hold up the pages either.
   */
  readonly ssoExchangeToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.ssoExchangeToken),
      concatMap(({ authToken }) =>
        this.request(
          () => this.ssoAuthService.validate(authToken),
          ({ otp_signature: otpSignature, ...userAuthInfo }, appName) => {
            // The signature is optional, and is stored only if present, under the app name that
            // came with the answer. Destructuring also keeps it out of userAuthInfo.
            if (otpSignature) this.storage.put(AuthStorageKey.otpSignature(appName), otpSignature);
            return AuthenticationApiActions.exchangeAuthTokenSuccess({ appName, userAuthInfo, otpSignature });
          },
          AuthenticationApiActions.exchangeAuthTokenFailure,
        ).pipe(endWith(AuthenticationActions.ssoHasSettled())),
      ),
    ),
  );
}
