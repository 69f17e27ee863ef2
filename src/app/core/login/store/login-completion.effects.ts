/*
 * Takes a fresh or resumed login through the remaining steps until the app may open. The effects
 * are linked by actions alone: login$ adds what the steps depend on and dispatches loginSuccess,
 * which sets off the check for completeness, and that asks for the person if somebody is signed
 * in. "Completed" comes after the person has been read, or at once for a visitor.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { filter, map, switchMap, takeUntil } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { AuthenticationApiService } from '../authentication-api.service';
import { AuthenticationFacadeService } from './authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';

/** Leads from a token, whether a password or a provider has bought it, to "Completed". */
@Injectable()
export class LoginCompletionEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly request = injectAppRequest();

  /**
   * Emits when no login is held, as after a logout or once another app is initialised, since the
   * reducer clears userAuthInfo in both cases.
   */
  private readonly brokenOff$ = this.authentication.isAuthenticated().pipe(filter((isHeld) => !isHeld));

  /**
   * While the app settings are missing, their filtered source has no value and no loginSuccess
   * follows. After an exchanged token hasDismissedMfa is already true here, because the reducer
   * runs before the effect.
   */
  readonly login$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationApiActions.loginGetTokenSuccess,
        AuthenticationApiActions.exchangeAuthTokenSuccess,
        AuthenticationActions.resumeLogin,
      ),
      concatLatestFrom(() => [
        this.authentication.getHasDismissedMfa(),
        this.appCore.getAppSettings().pipe(filter((settings) => !!settings)),
        this.authentication.isPasscodeRequired(),
      ]),
      map(([{ userAuthInfo }, hasDismissedMfa, appSettings, isPasscodeRequired]) =>
        AuthenticationApiActions.loginSuccess({
          userAuthInfo,
          hasDismissedMfa: !!hasDismissedMfa,
          appSettings,
          isPasscodeRequired,
        }),
      ),
    ),
  );

  /** Runs after each step that can open the app; while a rule still holds, the login page shows its step. */
  readonly checkAuthenticationComplete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        AuthenticationApiActions.submitPasscodeSuccess,
        AuthenticationApiActions.mfaValidateSuccess,
        AuthenticationApiActions.mfaCalibrateSuccess,
        AuthenticationApiActions.loginSuccess,
        AuthenticationActions.mfaDismissPrompt,
      ),
      concatLatestFrom(() => [
        this.authentication.hasPassedAllSteps(),
        this.authentication.isAuthenticated(),
      ]),
      filter(([, hasPassed]) => hasPassed),
      map(([, , isAuthenticated]) =>
        isAuthenticated ? AuthenticationActions.getAuthenticatedPerson() : AuthenticationActions.completed(),
      ),
    ),
  );

  /**
   * The person goes out before "Completed", so whoever reacts to the latter finds the record in
   * the store. A failed request dispatches the failure alone and the login stays incomplete. The
   * takeUntil keeps an answer that comes after the end of the login from storing the former person
   * or completing anything.
   */
  readonly getAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.getAuthenticatedPerson),
      switchMap(() =>
        this.request(
          (appName) => this.authenticationApi.getAuthenticatedPerson(appName),
          ({ body }) => [
            AuthenticationApiActions.getAuthenticatedPersonSuccess({ authenticatedPerson: body }),
            AuthenticationActions.completed(),
          ],
          AuthenticationApiActions.getAuthenticatedPersonFailure,
        ).pipe(takeUntil(this.brokenOff$)),
      ),
    ),
  );
}
