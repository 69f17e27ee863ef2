import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, EMPTY, map, of, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AppCoreActions } from './app-core.actions';
import { GlobalSettingsApiService } from './global-settings-api.service';
import { GlobalSettingsActions } from './global-settings.actions';

@Injectable()
export class GlobalSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly authenticationFacadeService = inject(AuthenticationFacadeService);
  private readonly globalSettingsApiService = inject(GlobalSettingsApiService);

  /** Follows the signed-in person for as long as the app is open: the right to book meetings may come later. */
  readonly fetchMeetingConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      switchMap(() =>
        this.authenticationFacadeService.getAuthenticatedPerson().pipe(
          switchMap((person) =>
            person?.meeting_booking_enabled ? this.fetchMeetingConfig() : EMPTY,
          ),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        ),
      ),
    ),
  );

  private fetchMeetingConfig() {
    return this.globalSettingsApiService.getMeetingBookingConfig(appName).pipe(
      map((config) => GlobalSettingsActions.fetchMeetingConfigSuccess({ config })),
      catchError(() => of(GlobalSettingsActions.fetchMeetingConfigFailure())),
    );
  }
}
