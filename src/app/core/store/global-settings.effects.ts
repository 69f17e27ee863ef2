import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, EMPTY, map, of, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AppCoreFacadeService } from './app-core-facade.service';
import { AppCoreActions } from './app-core.actions';
import { GlobalSettingsApiService } from './global-settings-api.service';
import { GlobalSettingsActions } from './global-settings.actions';

@Injectable()
export class GlobalSettingsEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCoreFacadeService = inject(AppCoreFacadeService);
  private readonly authenticationFacadeService = inject(AuthenticationFacadeService);
  private readonly globalSettingsApiService = inject(GlobalSettingsApiService);

  /** Follows the signed-in person for as long as the app is open: the right to book meetings may come later. */
  readonly fetchMeetingConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      switchMap(() =>
        this.authenticationFacadeService.getAuthenticatedPerson().pipe(
          concatLatestFrom(() => this.appCoreFacadeService.getAppName()),
          switchMap(([person, appName]) =>
            person?.meeting_booking_enabled && appName ? this.fetchMeetingConfig(appName) : EMPTY,
          ),
          takeUntil(this.actions$.pipe(ofType(AppCoreActions.initialiseApp))),
        ),
      ),
    ),
  );

  private fetchMeetingConfig(appName: string) {
    return this.globalSettingsApiService.getMeetingBookingConfig(appName).pipe(
      map((config) => GlobalSettingsActions.fetchMeetingConfigSuccess({ config })),
      catchError(() => of(GlobalSettingsActions.fetchMeetingConfigFailure())),
    );
  }
}
