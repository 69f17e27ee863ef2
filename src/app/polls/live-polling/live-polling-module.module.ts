/*
 * Shows the landing page at the empty path below wherever this module is mounted, and registers
 * the live polling store for it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LivePollingLandingPageComponent } from './live-polling-landing-page/live-polling-landing-page.component';
import { LivePollingStoreModule } from './store/live-polling-store.module';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: LivePollingLandingPageComponent }]),
    LivePollingStoreModule,
  ],
})
export class LivePollingModuleModule {}
