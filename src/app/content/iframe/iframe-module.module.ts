/*
 * Shows IframeComponent at the empty child path and registers the iframe state and effects, which
 * the page needs as soon as it is created.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { IframeComponent } from './iframe.component';
import { IframeEffects } from './store/iframe.effects';
import { iframeFeature } from './store/iframe.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: IframeComponent }]),
    StoreModule.forFeature(iframeFeature),
    EffectsModule.forFeature([IframeEffects]),
  ],
})
export class IframeModuleModule {}
