/*
 * Shows a single map at a path made of its id, and registers the map store that the page relies
 * on.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { MapContainerComponent } from './map-container/map-container.component';
import { MapRouteParam } from './map.models';
import { MapStoreModule } from './store/map-store.module';
import { MapSelectors } from './store/map.selectors';

// Runs when this file is first loaded, hence before the router can create the map's page.
registerTitleSelector('mapDetail', MapSelectors.selectTitle);

@NgModule({
  imports: [
    RouterModule.forChild([{ path: `:${MapRouteParam.mapId}`, component: MapContainerComponent }]),
    MapStoreModule,
  ],
})
export class MapModule {}
