import { createNgModule, EnvironmentInjector, inject, Injectable, NgModuleRef } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatMap, mergeMap } from 'rxjs';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { TitleService } from '@core/routing/title.service';
import { retryImport } from '@core/startup/retry-import';
import { AlertsFacadeService } from './alerts-facade.service';
import { AlertsActions } from './alerts.actions';

/** Brings the rest of the feature in once there is somebody to alert. */
@Injectable()
export class AlertsStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly injector = inject(EnvironmentInjector);
  private module?: NgModuleRef<unknown>;

  readonly fetchOnTosCompleted$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationActions.tosCompleted),
      concatMap(() => retryImport(() => this.loadModule())),
      mergeMap(() => [AlertsActions.fetchAlerts(), AlertsActions.fetchUnreadNotificationCount()]),
    ),
  );

  constructor() {
    inject(TitleService).addUnreadCount(inject(AlertsFacadeService).getUnreadAlertCount());
  }

  private async loadModule(): Promise<void> {
    const { AlertsModule } = await import('../alerts.module');
    this.module ??= createNgModule(AlertsModule, this.injector);
  }
}
