/*
 * Registers the gamification state and its effects with the store. Both forFeature calls build on
 * a store and effects that are set up at the root.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { ChallengePageEffects } from './challenge-page.effects';
import { CodeSubmissionEffects } from './code-submission.effects';
import { GamificationLeaderboardEffects } from './gamification-leaderboard.effects';
import { GamificationLoginEffects } from './gamification-login.effects';
import { GamificationNavigationEffects } from './gamification-navigation.effects';
import { GamificationPageEffects } from './gamification-page.effects';
import { gamificationFeature } from './gamification.reducer';

/**
 * The effects classes aren't provided in root, so this list is what creates and starts them. A new
 * class does nothing until it is added here.
 */
@NgModule({
  imports: [
    StoreModule.forFeature(gamificationFeature),
    EffectsModule.forFeature([
      ChallengePageEffects,
      CodeSubmissionEffects,
      GamificationLeaderboardEffects,
      GamificationLoginEffects,
      GamificationNavigationEffects,
      GamificationPageEffects,
    ]),
  ],
})
export class GamificationStoreModule {}
