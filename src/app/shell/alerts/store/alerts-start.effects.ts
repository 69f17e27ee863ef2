/*
 * Waits until the terms are accepted, loads the module with the remaining effects, and only then
 * asks for the alerts and their count. Dispatched any earlier, those two actions would find no
 * effect listening and be lost.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { mergeMap, switchMap } from 'rxjs';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { TitleService } from '@core/routing/title.service';
import { lateModule } from '@core/startup/late-module';
import { AlertsFacadeService } from './alerts-facade.service';
import { AlertsActions } from './alerts.actions';

/** Brings the rest of the feature in once there is somebody to alert. */
@Injectable()
export class AlertsStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly module$ = lateModule(
    async () => (await import('./alerts-effects.module')).AlertsEffectsModule,
  );

  readonly fetchOnTosCompleted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.tosCompleted),
      switchMap(() => this.module$),
      mergeMap(() => [AlertsActions.fetchAlerts(), AlertsActions.fetchUnreadNotificationCount()]),
    ),
  );

  /**
   * The title follows the count from construction on, beginning with the state's initial 0.
   */
  constructor() {
    inject(TitleService).addUnreadCount(inject(AlertsFacadeService).getUnreadAlertCount());
  }
}
