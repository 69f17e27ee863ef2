import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { MapEffects } from './map.effects';
import { mapFeature } from './map.reducer';

@NgModule({ imports: [StoreModule.forFeature(mapFeature), EffectsModule.forFeature([MapEffects])] })
export class MapStoreModule {}
