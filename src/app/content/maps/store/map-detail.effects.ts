import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { MapTypeEnum } from '@core/api-model/map.enums';
import { ImageService } from '@ui/media/image.service';
import { calculateMapSize } from '../map-geometry';
import { LocationMap } from '../map.models';
import { MapApiActions, MapDetailActions } from './map.actions';

@Injectable()
export class MapDetailEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly images = inject(ImageService);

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
