/*
 * Registers the push effects with the store when the module is loaded.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { PushEffects } from './store/push.effects';

@NgModule({ imports: [EffectsModule.forFeature([PushEffects])] })
export class PushModule {}
