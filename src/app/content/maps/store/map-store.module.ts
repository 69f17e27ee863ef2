import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { MapDetailEffects } from './map-detail.effects';
import { MapListEffects } from './map-list.effects';
import { MapEffects } from './map.effects';
import { mapFeature } from './map.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(mapFeature),
    EffectsModule.forFeature([MapEffects, MapListEffects, MapDetailEffects]),
  ],
})
export class MapStoreModule {}
