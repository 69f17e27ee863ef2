import { Contact } from '@people/people.models';
import { OrderSettings } from '@ui/lists/collections';

export interface Challenge {
  id: number;
  module: number;
  /** It counts in the figures, but stands in no list. */
  hidden: boolean;
  title: string;
  description: string | null;
  image: string | null;
  points_awarded: number;
  /** 0 is no limit. */
  attempts_limit?: number | null;
}

export interface ChallengeModuleData {
  id: number;
  challenge_ordering: OrderSettings | null;
  /** Ids in the organiser's own order. */
  challenges: number[];
  /** One code may be tried against all of the module's challenges. */
  allow_answer_all: boolean;
  /** The figures count the challenges of all modules. */
  share_stats_for_all: boolean;
  presenter_blurb: string | null;
}

export interface ChallengeProgress {
  rank: number;
  score: number;
}

export interface ChallengeCompletion {
  challenge: number;
  date_created: string;
}

export interface ChallengeAttempt {
  challenge: number;
}

export interface LeaderboardEntry {
  position: number;
  person: number;
  /** None for somebody who has left the event. */
  person_inline: Contact | null;
  score: number;
}

export interface LeaderboardRow extends LeaderboardEntry {
  /** Names the place in the list, whoever holds it: readers stay at their ranks when the players move. */
  slot: string;
}

export interface ScoredPoints {
  points_scored: number;
}

/** How the server answered a code. A refusal is an answer like any other. */
export interface CodeSubmissionResponse {
  status: number;
  body?: ScoredPoints | ScoredPoints[] | null;
  error?: { last_attempt?: unknown } | null;
}

/** Of a visitor, there are neither progress nor completions nor attempts. */
export interface GamificationPageData {
  challengeModule: ChallengeModuleData;
  /** Those of all modules. */
  challenges: Challenge[];
  progress?: ChallengeProgress;
  challengeCompletions?: ChallengeCompletion[];
}

export interface ChallengePageData {
  challenge: Challenge;
  challengeAttempts?: ChallengeAttempt[];
  challengeCompletions?: ChallengeCompletion[];
}

export const GamificationRouteParams = { challengeId: 'challengeId', response: 'response' } as const;

export const GamificationPageRoutes = {
  complete: 'complete',
  incomplete: 'incomplete',
  leaderboard: 'leaderboard',
  info: 'info',
} as const;

export type GamificationTabRoute = keyof typeof GamificationPageRoutes;
