/*
 * Defines the events that pass between the gamification pages, the effects and the reducer, and
 * the keys for what a player types. The page groups say what happened on a page, and the API group
 * brings back results. Each group turns its event names into creators, so 'Enter Page' becomes
 * enterPage with the type '[Challenge Page] Enter Page'. The source is part of the type, which
 * keeps equal event names in different groups apart.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { CursorPage, ListSide } from '@ui/lists/list.models';
import {
  ChallengePageData,
  CodeSubmissionResponse,
  GamificationPageData,
  GamificationTabRoute,
  LeaderboardEntry,
} from '../gamification.models';

/**
 * Enter Page has several listeners: the reducer opens the page's state, one effect loads the data
 * and another reports the view.
 */
export const ChallengePageActions = createActionGroup({
  source: 'Challenge Page',
  events: {
    'Enter Page': props<{ challengeId: number }>(),
    'Leave Page': emptyProps(),
    'Submit Challenge': props<{ challengeId: number; answer: string }>(),
    'Go To Login': emptyProps(),
  },
});

export const ChallengeResponsePageActions = createActionGroup({
  source: 'Challenge Response Page',
  events: {
    'Go To Challenge': props<{ challengeId: number }>(),
    'Go To Challenge List': props<{ moduleId: number }>(),
    'Go To Home': emptyProps(),
    'Go To Login': emptyProps(),
  },
});

/**
 * Has the same payload as its counterpart for incomplete challenges, and navigateToChallenge$
 * depends on that to handle both alike.
 */
export const GamificationCompletePageActions = createActionGroup({
  source: 'Gamification Complete Page',
  events: { 'Select Challenge': props<{ challengeId: number; moduleId: number }>() },
});

export const GamificationIncompletePageActions = createActionGroup({
  source: 'Gamification Incomplete Page',
  events: { 'Select Challenge': props<{ challengeId: number; moduleId: number }>() },
});

export const GamificationLeaderboardPageActions = createActionGroup({
  source: 'Gamification Leaderboard Page',
  events: {
    'Enter Page': props<{ challengeModuleId: number }>(),
    'Leave Page': emptyProps(),
    'Scroll To': props<{ position: ListSide }>(),
    'Go To Profile': props<{ personId: number }>(),
  },
});

/**
 * Select Enter Code only opens the dialog, also when an effect dispatches it for another try.
 * Submit All Challenges then carries the code that was entered.
 */
export const GamificationPageActions = createActionGroup({
  source: 'Gamification Page',
  events: {
    'Enter Page': props<{ challengeModuleId: number }>(),
    'Leave Page': emptyProps(),
    'Submit All Challenges': props<{ challengeModuleId: number; answer: string }>(),
    'Go To Login': emptyProps(),
    'Go To Tab': props<{ tabRoute: GamificationTabRoute; moduleId: number }>(),
    'Select Enter Code': props<{ challengeModuleId: number }>(),
  },
});

/**
 * Readings have a success and a failure each. The failures carry the HTTP error, but the reducer
 * records only that there was one.
 */
export const GamificationApiActions = createActionGroup({
  source: 'Gamification Api',
  events: {
    'Get Gamification Page Data Success': props<{ data: GamificationPageData }>(),
    'Get Gamification Page Data Failure': props<{ error: HttpErrorResponse }>(),
    /** From the top on. */
    'Get Leaderboard Page Data Success': props<{ pages: CursorPage<LeaderboardEntry>[] }>(),
    'Get Leaderboard Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Challenge Page Data Success': props<{ data: ChallengePageData }>(),
    'Get Challenge Page Data Failure': props<{ error: HttpErrorResponse }>(),
    /** Both come for every outcome. */
    'Submit Code Success': props<{ response: CodeSubmissionResponse; gamificationModuleId: number }>(),
    'Submit Challenge Answer Success': props<{ response: CodeSubmissionResponse; challengeId: number }>(),
    'Get Leaderboard Page From Cursor Success': props<{
      /**
       * The end of the held window that the page is added to.
       */
      position: ListSide;
      paginatedResponse: CursorPage<LeaderboardEntry>;
    }>(),
    'Get Leaderboard Page From Cursor Failure': props<{ error: HttpErrorResponse }>(),
  },
});

/**
 * Challenge 7 gives 'challenge-answer-7'. The running write and the text draft share this key, so
 * both have to be looked up with the same function.
 */
export const challengeAnswerKey = (challengeId: number): string => `challenge-answer-${challengeId}`;
/**
 * The different prefix keeps the code for module 7 apart from the answer to challenge 7.
 */
export const moduleCodeKey = (moduleId: number): string => `challenge-code-${moduleId}`;
