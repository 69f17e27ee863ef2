/*
 * Shows a toast when an app's information page couldn't be loaded.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { PortalApiActions } from './portal.actions';

@Injectable()
export class PortalErrorEffects {
  private readonly actions$ = inject(Actions);
  private readonly toasts = inject(ToastService);

  /**
   * Without dispatch: false the failure that tap passes on would be dispatched again and start
   * this effect in an endless loop.
   */
  readonly tellFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PortalApiActions.getPortalInfoPageDataFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );
}
