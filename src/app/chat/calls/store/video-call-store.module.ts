/*
 * Registers the call state together with the effects for both directions, which belong together
 * because cancelling reads what a successful invitation has stored.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { IncomingCallEffects } from './incoming-call.effects';
import { VideoCallEffects } from './video-call.effects';
import { videoCallFeature } from './video-call.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(videoCallFeature),
    EffectsModule.forFeature([VideoCallEffects, IncomingCallEffects]),
  ],
})
export class VideoCallStoreModule {}
