import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { forkJoin, map, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { MapTypeEnum } from '@core/api-model/map.enums';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { RoutePath } from '@core/routing/route-paths';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { ImageService } from '@ui/media/image.service';
import { MapApiService } from '../map-api.service';
import { calculateMapSize } from '../map-geometry';
import { LocationMap } from '../map.models';
import { MapApiActions, MapDetailActions, MapListActions } from './map.actions';

@Injectable()
export class MapEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(MapApiService);
  private readonly images = inject(ImageService);
  private readonly load = injectPageLoad(MapListActions.leavePage, MapDetailActions.leavePage);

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

  readonly selectMap$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MapListActions.selectMap),
      tap(({ mapId }) => this.analytics.emit(this.analyticsOptions.clickItem('map_list_item', mapId))),
      map(({ mapId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.map, mapId] })),
    ),
  );

  readonly showMap$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MapDetailActions.enterDetail),
      tap(({ mapId }) => this.analytics.emit(this.analyticsOptions.viewPage('map', mapId))),
      switchMap(({ mapId }) =>
        this.actions$.pipe(
          ofType(MapApiActions.getMapsSuccess),
          switchMap(({ maps }) => this.prepare(maps.find(({ id }) => id === mapId))),
          takeUntil(this.actions$.pipe(ofType(MapDetailActions.leavePage))),
        ),
      ),
    ),
  );

  private async prepare(map: LocationMap | undefined): Promise<Action> {
    if (map?.map_type === MapTypeEnum.Gmap) return MapDetailActions.loadGmap({ map });
    if (!map?.image) return MapDetailActions.loadFailure();
    return this.images.getImageDetail(map.image).then(
      (imageSize) => MapDetailActions.loadLeaflet({ map, mapSize: calculateMapSize(imageSize) }),
      () => MapDetailActions.loadFailure(),
    );
  }
}
