import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { InfoPageEffects } from './info-page.effects';
import { infoPageFeature } from './info-page.reducer';

@NgModule({ imports: [StoreModule.forFeature(infoPageFeature), EffectsModule.forFeature([InfoPageEffects])] })
export class InfoPageStoreModule {}
