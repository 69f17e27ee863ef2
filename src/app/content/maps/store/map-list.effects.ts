/*
 * Turns the choice of a map in the list into an analytics event and then a navigation to that map.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { MapListActions } from './map.actions';

@Injectable()
export class MapListEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);

  /**
   * The event is sent before the action is replaced, as mapId is gone from the stream afterwards.
   * NgRx dispatches what comes out, so mapId 7 leads to the segments [RoutePath.map, 7].
   */
  readonly selectMap$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MapListActions.selectMap),
      tap(({ mapId }) => this.analytics.emit(this.analyticsOptions.clickItem('map_list_item', mapId))),
      map(({ mapId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.map, mapId] })),
    ),
  );
}
