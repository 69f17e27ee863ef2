/*
 * Keeps the record of the signed-in person in step with the server and passes on to the time zone
 * and analytics services what they need of it. A refresh and a patch both end in
 * refreshAuthenticatedPersonSuccess, so the reducer replaces the whole record with the server's
 * answer whichever way it came. A patch that fails dispatches a refresh, which the refresh effect
 * then carries out. Where an effect looks into the store, the reducer has already handled the
 * action that set it off.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { filter, map, mergeMap, switchMap, tap } from 'rxjs';
import { AnalyticsEvent } from '@core/analytics/analytics.models';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { ToastService } from '@core/notifications/toast.service';
import { inBackground } from '@core/rest/background-request';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { RunningWritesService } from '@core/store/running-writes.service';
import { AuthenticationApiService } from '../authentication-api.service';
import { UserProfileApiService } from '../user-profile-api.service';
import { AuthenticationFacadeService } from './authentication-facade.service';
import { AuthenticationActions, AuthenticationApiActions } from './authentication.actions';

/** Keeps the signed-in person current, and what follows from who it is. */
@Injectable()
export class AuthenticationEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly request = injectAppRequest();
  private readonly timezones = inject(SelectedTimezoneService);
  private readonly toasts = inject(ToastService);
  private readonly userProfileApi = inject(UserProfileApiService);
  private readonly writes = inject(RunningWritesService);

  /**
   * The switchMap lets go of a refresh still under way when the next one comes, so an older answer
   * can't overwrite a newer one.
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
        ),
      ),
    ),
  );

  /**
   * The mergeMap keeps earlier patches subscribed while later ones come in; a switchMap would let
   * go of a change that is still waiting or running. All patches share the key 'person-patch' in
   * the queue of writes.
   */
  readonly patchAuthenticatedPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.patchAuthenticatedPerson),
      // A visitor's choices hold for the visit.
      filter(() => !!currentValue(this.authentication.getAuthenticatedPerson())),
      mergeMap(({ patch }) =>
        this.writes.inTurn(
          'person-patch',
          this.request(
            (appName) => this.userProfileApi.patchUserProfile(appName, patch),
            (authenticatedPerson) =>
              AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson }),
            (failure) => {
              // Who has tried to hide their profile, say, has to know that others still see it.
              this.toasts.failure(failure.error);
              // The order counts: the failure is reported first, then the refresh fetches the
              // record as the server now holds it.
              return [
                AuthenticationApiActions.refreshAuthenticatedPersonFailure(failure),
                // Without an answer it may have been saved all the same.
                AuthenticationActions.refreshAuthenticatedPerson({
                  appName: currentValue(this.appCore.getAppName())!,
                }),
              ];
            },
          ),
        ),
      ),
    ),
  );

  /**
   * Without a login the action is dropped without an answer. The token ends up inside the held
   * login by way of patchAuth in the reducer, so an answer that arrives after a logout changes
   * nothing.
   */
  readonly getDownloadToken$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.refreshDownloadToken),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      filter(([, isAuthenticated]) => isAuthenticated),
      switchMap(() =>
        this.request(
          () => this.authenticationApi.getDownloadToken(),
          ({ token, expires }) => AuthenticationApiActions.getDownloadTokenSuccess({ token, expires }),
          AuthenticationApiActions.getDownloadTokenFailure,
        ),
      ),
    ),
  );

  /**
   * Listens to the first reading of the person only. A later refresh or patch comes as
   * refreshAuthenticatedPersonSuccess and therefore doesn't set the initial time zone again. A
   * start without a person also reports initialiseAuthenticationSuccess, which the filter stops
   * before the preference is read.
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

  /**
   * The login may be completed before or after the app has been initialised, so both actions lead
   * to the same check of what the store holds at that moment.
   */
  readonly analyticsAuthUpdate$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AuthenticationActions.completed, AppCoreActions.initialiseAppSuccess),
        concatLatestFrom(() => [this.authentication.getUser(), this.appCore.getAppSettings()]),
        tap(([, user, settings]) => {
          // "Completed" is also dispatched for a visitor without a login, for instance after a
          // passcode, and then there is no user to report.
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
}
