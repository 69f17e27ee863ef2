import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { PollRouteParam } from '../poll-route-params';
import { LivePollPageComponent } from './live-poll-page/live-poll-page.component';
import { LivePollingStoreModule } from './store/live-polling-store.module';
import { livePollingFeature } from './store/live-polling.reducer';

registerTitleSelector('livePollDetail', livePollingFeature.selectTitle);

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${PollRouteParam.livePollingGroupId}`, component: LivePollPageComponent },
    ]),
    LivePollingStoreModule,
  ],
})
export class LivePollingModule {}
