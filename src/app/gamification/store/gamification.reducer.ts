/*
 * Holds the state of the gamification page, the challenge page and the leaderboard. Entering a
 * page starts with a fresh state, so nothing from an earlier visit shows through, and leaving it
 * sets the state back to undefined. Answers are applied only to a page that is open, so one that
 * arrives after leaving changes nothing.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { CursorPage } from '@ui/lists/list.models';
import {
  EMPTY_WINDOW,
  onFetchPageFailure,
  onFetchPageSuccess,
  onScrollTo,
  WindowedList,
} from '@ui/lists/page-window';
import { ChallengePageData, GamificationPageData, LeaderboardEntry } from '../gamification.models';
import {
  ChallengePageActions,
  GamificationApiActions,
  GamificationLeaderboardPageActions,
  GamificationPageActions,
} from './gamification.actions';

/** It loads while there is neither data nor a failure. Data that is there outlasts a failed reload. */
interface PageState<Data> {
  /**
   * Set on entry and compared by the submission effects. The loaded data is stored without
   * comparing ids, so it is the switchMap in the loading effects that keeps a late answer for an
   * earlier page out.
   */
  id: number;
  data?: Data;
  /**
   * Either absent or true. A later success adds data without removing it, so both can be set at
   * once.
   */
  hasFailed?: true;
}
export type GamificationPageState = PageState<GamificationPageData>;
export type ChallengePageState = PageState<ChallengePageData>;

/** Without pages before the first answer. */
export interface LeaderboardPageState extends WindowedList<CursorPage<LeaderboardEntry>> {
  /**
   * Set when a reading from the top fails. A failed page from a cursor goes through
   * onFetchPageFailure instead.
   */
  hasFailed?: true;
}

/** The state of a page is there while the page is open. */
export interface GamificationState {
  gamificationPageState: GamificationPageState | undefined;
  challengePageState: ChallengePageState | undefined;
  leaderboardPageState: LeaderboardPageState | undefined;
}

const initialState: GamificationState = {
  gamificationPageState: undefined,
  challengePageState: undefined,
  leaderboardPageState: undefined,
};

/**
 * Merges fixed changes into an open page: { id: 7 } and { data } become { id: 7, data }. The merge
 * is shallow, so new data replaces the old as a whole.
 */
function patchPage<Page extends keyof GamificationState>(
  state: GamificationState,
  page: Page,
  changes: Partial<GamificationState[Page]>,
): GamificationState {
  // A closed page returns the very same state object, so selectors see no change and nothing is
  // emitted.
  return state[page] ? { ...state, [page]: { ...state[page], ...changes } } : state;
}

/**
 * For changes that depend on what the leaderboard holds at present, such as adding a page at one
 * end. Like patchPage, it leaves a closed page alone.
 */
function changeLeaderboard(
  state: GamificationState,
  change: (page: LeaderboardPageState) => LeaderboardPageState,
): GamificationState {
  const page = state.leaderboardPageState;
  return page ? { ...state, leaderboardPageState: change(page) } : state;
}

/**
 * createFeature derives selectors from the keys of the state, such as selectChallengePageState, so
 * renaming a key also renames the selector that the facade uses. A reading from the top replaces
 * the leaderboard's window: spreading an array of three pages gives an object with the keys 0, 1
 * and 2, which fetchTop counts at the next reading. Success and failure both clear loadingSide, so
 * that no side is left loading after the answer.
 */
export const gamificationFeature = createFeature({
  name: 'gamification',
  reducer: createReducer(
    initialState,
    on(GamificationPageActions.enterPage, (state, { challengeModuleId: id }) => ({
      ...state,
      gamificationPageState: { id },
    })),
    on(GamificationPageActions.leavePage, (state) => ({ ...state, gamificationPageState: undefined })),
    on(GamificationApiActions.getGamificationPageDataSuccess, (state, { data }) =>
      patchPage(state, 'gamificationPageState', { data }),
    ),
    on(GamificationApiActions.getGamificationPageDataFailure, (state) =>
      patchPage(state, 'gamificationPageState', { hasFailed: true }),
    ),

    on(ChallengePageActions.enterPage, (state, { challengeId: id }) => ({
      ...state,
      challengePageState: { id },
    })),
    on(ChallengePageActions.leavePage, (state) => ({ ...state, challengePageState: undefined })),
    on(GamificationApiActions.getChallengePageDataSuccess, (state, { data }) =>
      patchPage(state, 'challengePageState', { data }),
    ),
    on(GamificationApiActions.getChallengePageDataFailure, (state) =>
      patchPage(state, 'challengePageState', { hasFailed: true }),
    ),

    on(GamificationLeaderboardPageActions.enterPage, (state) => ({
      ...state,
      leaderboardPageState: EMPTY_WINDOW,
    })),
    on(GamificationLeaderboardPageActions.leavePage, (state) => ({
      ...state,
      leaderboardPageState: undefined,
    })),
    on(GamificationLeaderboardPageActions.scrollTo, (state, { position }) =>
      changeLeaderboard(state, (page) => onScrollTo(position, page)),
    ),
    on(GamificationApiActions.getLeaderboardPageDataSuccess, (state, { pages }) =>
      patchPage(state, 'leaderboardPageState', { pages: { ...pages }, loadingSide: undefined }),
    ),
    on(GamificationApiActions.getLeaderboardPageDataFailure, (state) =>
      patchPage(state, 'leaderboardPageState', { hasFailed: true, loadingSide: undefined }),
    ),
    on(GamificationApiActions.getLeaderboardPageFromCursorSuccess, (state, { position, paginatedResponse }) =>
      changeLeaderboard(state, (page) => onFetchPageSuccess(position, paginatedResponse, page)),
    ),
    on(GamificationApiActions.getLeaderboardPageFromCursorFailure, (state) =>
      changeLeaderboard(state, onFetchPageFailure),
    ),
  ),
});
