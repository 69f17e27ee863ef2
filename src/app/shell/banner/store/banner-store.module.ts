/*
 * Registers the banner's reducer and its effects together, so that importing this module sets up
 * both.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { BannerEffects } from './banner.effects';
import { bannerFeature } from './banner.reducer';

@NgModule({ imports: [StoreModule.forFeature(bannerFeature), EffectsModule.forFeature([BannerEffects])] })
export class BannerStoreModule {}
