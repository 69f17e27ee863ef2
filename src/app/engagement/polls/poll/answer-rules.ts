/*
 * Decides whether an answer may be sent and which hint fits the limits of a choice; a maximum of
 * null or 0 counts as none.
 */
import { ChoicePoll, Poll, PollAnswer } from '../poll.models';

export function isValidAnswer({ choicepoll, textpoll }: Poll, answer: PollAnswer | undefined): boolean {
  if (Array.isArray(answer)) {
    return (
      answer.length >= (choicepoll?.min_choices ?? 0) &&
      answer.length <= (choicepoll?.max_choices || Infinity)
    );
  }
  if (typeof answer === 'string') return !!answer && answer.length <= (textpoll?.character_limit || Infinity);
  // A number passes without a range check, 0 included.
  return answer !== undefined;
}

/** The key of the text that tells how many answers may be chosen. */
export function getChoiceBlurb({ min_choices: min, max_choices: max }: ChoicePoll): string | undefined {
  if (!min && !max) return undefined;
  // Has to precede the check for a minimum of 1, which would also catch 1 to 1.
  if (max === min) return min === 1 ? 'SURVEYS_BLURB_SELECT_ONE' : 'SURVEYS_BLURB_SELECT_SPECIFIC';
  if (min === 1) return 'SURVEYS_BLURB_SELECT_FROM_1';
  return max ? 'SURVEYS_BLURB_SELECT_BETWEEN' : 'SURVEYS_BLURB_SELECT_UP_TO';
}
