import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { LivePollPageEffects } from './live-poll-page.effects';
import { LivePollingLandingPageEffects } from './live-polling-landing-page.effects';
import { livePollingFeature } from './live-polling.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(livePollingFeature),
    EffectsModule.forFeature([LivePollPageEffects, LivePollingLandingPageEffects]),
  ],
})
export class LivePollingStoreModule {}
