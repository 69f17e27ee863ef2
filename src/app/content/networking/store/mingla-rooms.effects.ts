/*
 * Answers getRooms by requesting the rooms of a module and dispatching the outcome as success or
 * failure.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { MinglaApiService } from '../mingla-api.service';
import { MinglaActions } from './mingla.actions';

@Injectable()
export class MinglaRoomsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MinglaApiService);
  private readonly request = injectAppRequest();

  /**
   * switchMap gives up the previous request when another module is asked for, so its rooms can't
   * replace those of the newer one.
   */
  readonly fetchMinglaRooms$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MinglaActions.getRooms),
      switchMap(({ moduleId }) =>
        this.request(
          (appName) => this.api.getRooms(appName, moduleId),
          (rooms) => MinglaActions.getRoomsSuccess({ rooms }),
          () => MinglaActions.getRoomsFailure(),
        ),
      ),
    ),
  );
}
