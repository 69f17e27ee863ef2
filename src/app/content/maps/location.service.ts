import { inject, Injectable } from '@angular/core';
import { MapElementEnum } from '@core/api-model/map.enums';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';

/** A place as sessions and companies name it: a map, a pin on one, or a name only. */
export interface LocationReference {
  id: number;
  model_type?: MapElementEnum;
  /** The kind, where `model_type` is missing. */
  resourcetype?: MapElementEnum;
  /** The map that a pin is on. */
  map?: number;
}

export const getLocationKind = ({
  model_type,
  resourcetype,
}: LocationReference): MapElementEnum | undefined => model_type ?? resourcetype;

@Injectable({ providedIn: 'root' })
export class LocationService {
  private readonly routing = inject(AppRoutingFacadeService);

  /** Shows it on its map; a mere name has none. */
  openLocation(location: LocationReference): void {
    const kind = getLocationKind(location);
    if (kind === MapElementEnum.locationMap) {
      this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.map, location.id] }));
    } else if (kind === MapElementEnum.pindrop && location.map) {
      this.routing.dispatch(
        AppRoutingActions.goToAppPage({
          urlSegments: [RoutePath.map, location.map],
          extras: { queryParams: { pindrops: location.id } },
        }),
      );
    }
  }
}
