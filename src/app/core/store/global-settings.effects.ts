/*
 * Loads the booking rules once an app is open and its signed-in person may book meetings. The
 * answer goes to the reducer as an action, and the opening of another app ends both the watching
 * of the person and a running request.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { EMPTY, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreActions } from './app-core.actions';
import { injectAppRequest } from './app-request';
import { GlobalSettingsApiService } from './global-settings-api.service';
import { GlobalSettingsActions } from './global-settings.actions';

@Injectable()
export class GlobalSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly globalSettingsApi = inject(GlobalSettingsApiService);
  /**
   * Made in a field because `injectAppRequest` calls `inject`, which would throw when run later
   * from within the effect.
   */
  private readonly request = injectAppRequest();

  /** Follows the signed-in person for as long as the app is open: the right to book meetings may come later. */
  readonly fetchMeetingConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      switchMap(() =>
        this.authentication.getAuthenticatedPerson().pipe(
          switchMap((person) => (person?.meeting_booking_enabled ? this.fetchMeetingConfig() : EMPTY)),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        ),
      ),
    ),
  );

  /**
   * Takes the name of the app open at the call and gives no action if there is none. An error
   * becomes an action here, so the effect goes on listening.
   */
  private fetchMeetingConfig() {
    return this.request(
      (appName) => this.globalSettingsApi.getMeetingBookingConfig(appName),
      (config) => GlobalSettingsActions.fetchMeetingConfigSuccess({ config }),
      () => GlobalSettingsActions.fetchMeetingConfigFailure(),
    );
  }
}
