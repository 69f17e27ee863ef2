/*
 * Loads maps and module settings in one go when a list is entered or refreshed, or a single map is
 * entered.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { forkJoin, switchMap } from 'rxjs';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { MapApiService } from '../map-api.service';
import { MapApiActions, MapDetailActions, MapListActions } from './map.actions';

@Injectable()
export class MapEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MapApiService);
  private readonly load = injectPageLoad(MapListActions.leavePage, MapDetailActions.leavePage);

  /**
   * A newer trigger makes switchMap drop the load still running, so a late answer can't overwrite
   * a newer one. forkJoin fails as soon as one request does, so maps never arrive without their
   * settings.
   */
  readonly maps$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MapListActions.enterList, MapListActions.refreshPageData, MapDetailActions.enterDetail),
      switchMap((action) =>
        this.load(
          action,
          (appName) => forkJoin({ maps: this.api.getMaps(appName), modules: this.api.getModules(appName) }),
          MapApiActions.getMapsSuccess,
          MapApiActions.getMapsFailure,
        ),
      ),
    ),
  );
}
