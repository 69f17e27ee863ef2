import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { registerPageFailure } from '@core/routing/page-failures';
import { LivePollPageEffects } from './live-poll-page.effects';
import { LivePollingLandingPageEffects } from './live-polling-landing-page.effects';
import { LivePollingApiActions } from './live-polling.actions';
import { livePollingFeature } from './live-polling.reducer';

registerPageFailure(LivePollingApiActions.getLivepollPageDataFailure);

@NgModule({
  imports: [
    StoreModule.forFeature(livePollingFeature),
    EffectsModule.forFeature([LivePollPageEffects, LivePollingLandingPageEffects]),
  ],
})
export class LivePollingStoreModule {}
