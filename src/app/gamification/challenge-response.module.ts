/*
 * Opens the response page at the empty path beneath the route that loads this module, and brings
 * in the gamification store that goes with it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ChallengeResponsePageComponent } from './response-page/challenge-response-page.component';
import { GamificationStoreModule } from './store/gamification-store.module';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: ChallengeResponsePageComponent }]),
    GamificationStoreModule,
  ],
})
export class ChallengeResponseModule {}
