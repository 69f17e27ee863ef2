/*
 * Registers the realtime effects, which begin to run when this module is loaded.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { RealtimeEffects } from './store/realtime.effects';

@NgModule({ imports: [EffectsModule.forFeature([RealtimeEffects])] })
export class RealtimeModule {}
