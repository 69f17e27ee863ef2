/*
 * Shows a live poll under its group id and registers the store it needs.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { LivePollingRouteParam } from '../poll-route-params';
import { LivePollPageComponent } from './live-poll-page/live-poll-page.component';
import { LivePollingStoreModule } from './store/live-polling-store.module';
import { LivePollingSelectors } from './store/live-polling.selectors';

// Runs as this code loads and not in a constructor, so the selector is registered before the route
// below can open.
registerTitleSelector('livePollDetail', LivePollingSelectors.selectTitle);

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${LivePollingRouteParam.livePollingGroupId}`, component: LivePollPageComponent },
    ]),
    LivePollingStoreModule,
  ],
})
export class LivePollingModule {}
