/*
 * Registers the tag state and its effects as a feature, so a root store and root effects must
 * exist already.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { TagManagerEffects } from './store/tag-manager.effects';
import { tagManagerFeature } from './store/tag-manager.reducer';

@NgModule({
  imports: [StoreModule.forFeature(tagManagerFeature), EffectsModule.forFeature([TagManagerEffects])],
})
export class TagManagerModule {}
