/*
 * Runs the gamification selectors on state that the feature's own reducer has built, so that the
 * two are checked together. Actions go in with the page entry first and the server's answers after
 * it. One case covers the challenge lists and their counts, the other the joining of leaderboard
 * pages.
 */
import { Action } from '@ngrx/store';
import { Challenge, ChallengeModuleData, LeaderboardEntry } from '../gamification.models';
import {
  GamificationApiActions,
  GamificationLeaderboardPageActions,
  GamificationPageActions,
} from './gamification.actions';
import { gamificationFeature, GamificationState } from './gamification.reducer';
import { GamificationSelectors } from './gamification.selectors';

/**
 * Folds the actions from an undefined state, so the first one meets the reducer's initial state.
 * The result sits under the feature's key because the feature selectors look for it there.
 */
const after = (...actions: Action[]) => ({
  gamification: actions.reduce<GamificationState | undefined>(gamificationFeature.reducer, undefined),
});

describe('GamificationSelectors', () => {
  it.each([
    { share_stats_for_all: false, counts: { completed: 1, total: 4 } },
    { share_stats_for_all: true, counts: { completed: 2, total: 6 } },
  ])('lists the module’s own in its order, and counts $counts', ({ share_stats_for_all, counts }) => {
    const challengeModule = {
      id: 1,
      challenge_ordering: { order_by: 'custom' },
      challenges: [4, 3, 2, 1],
      share_stats_for_all,
    } as ChallengeModuleData;
    const challenges = [1, 2, 3, 4, 5, 6].map(
      (id) => ({ id, module: id < 5 ? 1 : 2, hidden: id === 4 }) as Challenge,
    );
    const challengeCompletions = [1, 5].map((challenge) => ({ challenge, date_created: '' }));
    const state = after(
      GamificationPageActions.enterPage({ challengeModuleId: 1 }),
      GamificationApiActions.getGamificationPageDataSuccess({
        data: { challengeModule, challenges, challengeCompletions },
      }),
    );

    expect(GamificationSelectors.selectCompletedChallengesForModule(state)?.map(({ id }) => id)).toEqual([1]);
    // The custom order is 4, 3, 2, 1. Challenge 4 is hidden and 1 is completed, which leaves 3, 2.
    expect(GamificationSelectors.selectIncompleteChallengesForModule(state)?.map(({ id }) => id)).toEqual([
      3, 2,
    ]);
    // Without sharing, challenges 1 to 4 count and 1 is completed. With sharing, 5 and 6 of module
    // 2 join them, and 5 is completed as well: 2 of 6.
    expect(GamificationSelectors.selectChallengeCounts(state)).toEqual(counts);
  });

  it('shows a player who slipped onto the next page once', () => {
    const page = (...people: number[]) => ({
      results: people.map((person) => ({ person }) as LeaderboardEntry),
      next: null,
      previous: null,
    });
    const state = after(
      GamificationLeaderboardPageActions.enterPage({ challengeModuleId: 1 }),
      GamificationApiActions.getLeaderboardPageDataSuccess({ pages: [page(1, 2)] }),
      GamificationApiActions.getLeaderboardPageFromCursorSuccess({
        position: 'bottom',
        paginatedResponse: page(2, 3),
      }),
    );

    // Player 2 stands on both pages, so four entries become three rows.
    expect(GamificationSelectors.selectGamificationLeaderboard(state)?.map(({ person }) => person)).toEqual([
      1, 2, 3,
    ]);
  });
});
