/*
 * Adds the map state and its effects to the store once the module is loaded.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { registerPageFailure } from '@core/routing/page-failures';
import { MapDetailActions } from './map.actions';
import { MapDetailEffects } from './map-detail.effects';
import { MapListEffects } from './map-list.effects';
import { MapEffects } from './map.effects';
import { mapFeature } from './map.reducer';

// Runs when the file is first evaluated, not when the module is instantiated, so the registration
// needs no injector.
registerPageFailure(MapDetailActions.loadFailure);

@NgModule({
  imports: [
    StoreModule.forFeature(mapFeature),
    EffectsModule.forFeature([MapEffects, MapListEffects, MapDetailEffects]),
  ],
})
export class MapStoreModule {}
