/*
 * Turns the gamification state into what its pages show: challenge lists, counts, a title and
 * leaderboard rows. The lists and counts start from the loaded page data, the leaderboard from the
 * record of its loaded pages. For lists, counts and rows, undefined means that nothing has been
 * loaded, whereas an empty list is a real answer.
 */
import { createSelector } from '@ngrx/store';
import { sortByOrderSettings, uniqueBy } from '@ui/lists/collections';
import { getCursorUrl, getPageNumbers } from '@ui/lists/page-window';
import { Challenge, GamificationPageData, LeaderboardRow } from '../gamification.models';
import { gamificationFeature } from './gamification.reducer';

export interface ChallengeCounts {
  completed: number;
  total: number;
}

const { selectChallengePageState, selectGamificationPageState, selectLeaderboardPageState } =
  gamificationFeature;

const selectModuleData = createSelector(selectGamificationPageState, (page) => page?.data);
/**
 * The empty record lets the selectors built on this one work without a check for a missing page
 * state.
 */
const selectPages = createSelector(selectLeaderboardPageState, (page) => page?.pages ?? {});

/**
 * Missing completions count as nothing completed.
 */
const isCompleted = ({ challengeCompletions }: GamificationPageData, { id }: Challenge): boolean =>
  !!challengeCompletions?.some(({ challenge }) => challenge === id);

/**
 * A factory, so that the completed and the incomplete list have a memoized selector each and don't
 * push out each other's result.
 */
const selectListed = (completed: boolean) =>
  createSelector(selectModuleData, (data) => {
    if (!data) return undefined;
    const { id, challenge_ordering, challenges: customOrder } = data.challengeModule;
    // The data can hold challenges of other modules, as the shared counts below need them, so the
    // module has to be compared here.
    const listed = data.challenges.filter(
      (challenge) =>
        challenge.module === id && !challenge.hidden && isCompleted(data, challenge) === completed,
    );
    return sortByOrderSettings(listed, challenge_ordering, customOrder);
  });

export const GamificationSelectors = {
  selectCompletedChallengesForModule: selectListed(true),
  selectIncompleteChallengesForModule: selectListed(false),

  /** Hidden challenges count too. */
  selectChallengeCounts: createSelector(selectModuleData, (data): ChallengeCounts | undefined => {
    if (!data) return undefined;
    const { id, share_stats_for_all } = data.challengeModule;
    // With shared statistics the module no longer matters: of six challenges, four of them in this
    // module, the total is 6 instead of 4.
    const counted = data.challenges.filter(({ module }) => share_stats_for_all || module === id);
    return {
      completed: counted.filter((challenge) => isCompleted(data, challenge)).length,
      total: counted.length,
    };
  }),

  selectChallengeTitle: createSelector(selectChallengePageState, (page) => page?.data?.challenge.title),

  /** Whoever changed pages between two requests is shown once. Nothing before the first answer. */
  selectGamificationLeaderboard: createSelector(selectPages, (pages): LeaderboardRow[] | undefined => {
    const numbers = getPageNumbers(pages);
    if (!numbers.length) return undefined;
    // The slot is given before duplicates go, so removing one doesn't renumber the rows after it.
    // The second entry of page 3 has the slot 3/1.
    const rows = numbers.flatMap((number) =>
      pages[number].results.map((entry, i) => ({ ...entry, slot: `${number}/${i}` })),
    );
    return uniqueBy(rows, (a, b) => a.person === b.person);
  }),
  selectScrollTopDisabled: createSelector(selectPages, (pages) => !getCursorUrl('previous', pages)),
  selectScrollBottomDisabled: createSelector(selectPages, (pages) => !getCursorUrl('next', pages)),
};
