/*
 * Works out how an entered map is to be drawn. It waits for the maps to arrive, picks the entered
 * one and emits an action to show it as an outside page or as a picture, or to report a failure.
 * The maps aren't requested here, so their success action has to come after the page was entered.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { catchError, defer, map, Observable, of, switchMap, takeUntil, tap } from 'rxjs';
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

  /**
   * Maps that arrive again before the page is left are prepared again, and a picture still being
   * read is dropped. `takeUntil` stands last so that leaving ends that reading too.
   */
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

  /**
   * The outside page is checked first, as it needs no image. An unknown map and one without an
   * image both fail without an error, unlike a picture that can't be read.
   */
  private prepare(plan: LocationMap | undefined): Observable<Action> {
    if (plan?.map_type === MapTypeEnum.Gmap) return of(MapDetailActions.loadGmap({ map: plan }));
    if (!plan?.image) return of(MapDetailActions.loadFailure({}));
    const { image } = plan;
    // `defer` turns an exception thrown by the call itself into an error of the stream, so
    // `catchError` handles it as well. Caught here, a failure doesn't end the outer effect.
    return defer(() => this.images.getImageDetail(image)).pipe(
      map((size) => MapDetailActions.loadLeaflet({ map: plan, mapSize: calculateMapSize(size) })),
      // Browsers don't tell why a picture fails: it may come the next time.
      catchError(() => of(MapDetailActions.loadFailure({ error: new HttpErrorResponse({}) }))),
    );
  }
}
