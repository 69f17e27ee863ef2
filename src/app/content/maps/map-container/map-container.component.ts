/*
 * Enters a map by the ids in its route and shows what the store then holds for it. Changes of the
 * route go out as actions through the facade, and the page and leaflet states come back as
 * signals. Leaving dispatches an action too, which stops the effect that prepares the map.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { MapTypeEnum } from '@core/api-model/map.enums';
import { readRouteId } from '@core/routing/route-id';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { MapGmapComponent } from '../map-gmap/map-gmap.component';
import { MapLeafletComponent } from '../map-leaflet/map-leaflet.component';
import { MapRouteParam } from '../map.models';
import { MapDetailActions } from '../store/map.actions';
import { MapFacadeService } from '../store/map-facade.service';

/** The page of one map. */
@Component({
  selector: 'ov-map-container',
  imports: [
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MapGmapComponent,
    MapLeafletComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './map-container.component.html',
  styles: `
    .map {
      position: relative;
      flex: 1;
    }

    ion-button {
      position: absolute;
      z-index: 1;
      top: 8px;
      right: 8px;
      margin: 0;
    }
  `,
})
export class MapContainerComponent implements OnDestroy {
  private readonly facade = inject(MapFacadeService);
  private readonly route = inject(ActivatedRoute);

  protected readonly MapTypeEnum = MapTypeEnum;
  protected readonly page = toSignal(this.facade.getDetailState());
  /**
   * With `requireSync` the facade's observable must emit during subscription, or creating the
   * component throws. In return the signal is never undefined for want of a first value.
   */
  protected readonly leaflet = toSignal(this.facade.getLeafletState(), { requireSync: true });

  constructor() {
    // `queryParams` emits its current value on subscription, so a new map id enters again even if
    // the query stays the same, and so does another pin on the same map.
    this.route.params
      .pipe(
        switchMap(() => this.route.queryParams),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(MapDetailActions.leavePage());
  }

  /**
   * Reads both ids from the snapshot, as the subscription passes no values on. A falsy pin id,
   * such as 0, becomes undefined and means no pin.
   */
  protected enter(): void {
    const { params, queryParams } = this.route.snapshot;
    this.facade.dispatch(
      MapDetailActions.enterDetail({
        mapId: readRouteId(params, MapRouteParam.mapId),
        pindrop: readRouteId(queryParams, 'pindrops') || undefined,
      }),
    );
  }

  /**
   * The view goes first: it forgets the pin it was flying to, so the end of that zoom opens no
   * popup. Then the store is told.
   */
  protected seeAll(view: MapLeafletComponent): void {
    view.showWholePicture();
    this.facade.dispatch(MapDetailActions.seeAll());
  }
}
