/*
 * Shows the maps page at the empty path below its parent route and registers the map store.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MapsPageComponent } from './maps-page/maps-page.component';
import { MapStoreModule } from './store/map-store.module';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: MapsPageComponent }]), MapStoreModule],
})
export class MapModuleModule {}
