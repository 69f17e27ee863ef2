/*
 * Opens a challenge by the id in the address and brings in the gamification store. It also
 * registers where the page's title comes from.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { ChallengePageComponent } from './challenge-page/challenge-page.component';
import { GamificationRouteParams } from './gamification.models';
import { GamificationStoreModule } from './store/gamification-store.module';
import { GamificationSelectors } from './store/gamification.selectors';

// Runs when the file is first imported, before Angular creates the module.
registerTitleSelector('challengeDetail', GamificationSelectors.selectChallengeTitle);

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${GamificationRouteParams.challengeId}`, component: ChallengePageComponent },
    ]),
    GamificationStoreModule,
  ],
})
export class ChallengeModule {}
