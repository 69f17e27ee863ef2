import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { BusinessCardsEffects } from './business-cards.effects';
import { businessCardsFeature } from './business-cards.reducer';

/** For pages that show one's own card or offer an exchange. */
@NgModule({
  imports: [StoreModule.forFeature(businessCardsFeature), EffectsModule.forFeature([BusinessCardsEffects])],
})
export class BusinessCardsStoreModule {}
