/*
 * Interprets the server's response to a submitted code: which outcome it was, how many points it
 * brought and how the outcome is presented. The status decides first, and the error's details
 * matter just for a 422.
 */
import { EnumValue } from '@core/api-model/enum';
import { CodeSubmissionResponse } from './gamification.models';

/**
 * The values double as the keys of CODE_RESULT_LOOKS, whose type demands an entry for each of
 * them.
 */
export const CodeResult = {
  Correct: 'correct',
  Incorrect: 'incorrect',
  AttemptLimit: 'attemptLimit',
  Unauthorised: 'unauthorised',
  Error: 'error',
} as const;
export type CodeResult = EnumValue<typeof CodeResult>;

export function getCodeResult({ status, error }: CodeSubmissionResponse): CodeResult {
  switch (status) {
    case 200:
      return CodeResult.Correct;
    case 422:
      // A rejected code is an ordinary wrong answer unless last_attempt is set. A 422 without an
      // error object counts as incorrect.
      return error?.last_attempt ? CodeResult.AttemptLimit : CodeResult.Incorrect;
    case 401:
      return CodeResult.Unauthorised;
    // Takes in all other statuses, a missing one included.
    default:
      return CodeResult.Error;
  }
}

/** One code may solve several challenges. */
export function getPointsScored({ body }: CodeSubmissionResponse): number {
  // The body may be one object, an array or missing. Wrapping and flattening makes an array of all
  // three: a single 10 gives 10, a list of 10 and 5 gives 15, and no body gives 0.
  return [body ?? []].flat().reduce((sum, { points_scored }) => sum + points_scored, 0);
}

/** The texts are translation keys. */
export const CODE_RESULT_LOOKS: Record<CodeResult, { icon: string; label: string; message: string }> = {
  correct: {
    icon: 'stars',
    label: 'GAMIFICATION_CONGRATULATION',
    message: 'GAMIFICATION_COMPLETED_CHALLENGE_MESSAGE',
  },
  incorrect: { icon: 'thumb_down', label: 'GAMIFICATION_TRY_AGAIN', message: 'GAMIFICATION_INCORRECT_CAPS' },
  attemptLimit: {
    icon: 'thumb_down',
    label: 'GAMIFICATION_ATTEMPT_LIMIT_EXCEEDED',
    message: 'GAMIFICATION_ATTEMPT_LIMIT_EXCEEDED_MESSAGE',
  },
  unauthorised: {
    icon: 'lock',
    label: 'GAMIFICATION_UNAUTHORISED',
    message: 'GAMIFICATION_UNAUTHORISED_MESSAGE',
  },
  error: { icon: 'new_releases', label: 'GAMIFICATION_ERROR', message: 'GAMIFICATION_ERROR_MESSAGE' },
};
