/*
 * Importing it registers the info page state together with the list, details and selection
 * effects, so that dispatched actions reach the reducer and start the requests.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { InfoPageDetailsEffects } from './info-page-details.effects';
import { InfoPageListEffects } from './info-page-list.effects';
import { InfoPageSelectEffects } from './info-page-select.effects';
import { infoPageFeature } from './info-page.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(infoPageFeature),
    EffectsModule.forFeature([InfoPageListEffects, InfoPageDetailsEffects, InfoPageSelectEffects]),
  ],
})
export class InfoPageStoreModule {}
