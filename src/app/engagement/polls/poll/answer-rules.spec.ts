/*
 * Runs tables of cases through `isValidAnswer` and `getChoiceBlurb`, mostly at the limits: too few
 * or too many choices, a maximum of null or 0, an empty text and a rating of 0.
 */
import { ChoicePoll, Poll, PollAnswer } from '../poll.models';
import { getChoiceBlurb, isValidAnswer } from './answer-rules';

const choices = (min_choices: number, max_choices: number | null) =>
  ({ min_choices, max_choices }) as ChoicePoll;

describe('answering a poll', () => {
  // Two emoji break a limit of 3 because `length` counts UTF-16 units, 2 for each, so 4 in all.
  it.each<[Partial<Poll>, PollAnswer | undefined, boolean]>([
    [{ choicepoll: choices(0, 2) }, [], true],
    [{ choicepoll: choices(2, 3) }, [1], false],
    [{ choicepoll: choices(1, 2) }, [1, 2, 3], false],
    [{ choicepoll: choices(2, null) }, [1, 2, 3], true],
    [{ choicepoll: choices(1, 0) }, [1, 2], true],
    [{ textpoll: { character_limit: 3 } }, '', false],
    [{ textpoll: { character_limit: 3 } }, 'abc', true],
    [{ textpoll: { character_limit: 3 } }, '🙂🙂', false],
    [{}, 0, true],
    [{}, undefined, false],
  ])('%j takes %j: %s', (poll, answer, isValid) => {
    // The partial polls need no `poll_type`: the rules go by the type of the answer.
    expect(isValidAnswer(poll as Poll, answer)).toBe(isValid);
  });

  it.each([
    [1, 1, 'SURVEYS_BLURB_SELECT_ONE'],
    [2, 2, 'SURVEYS_BLURB_SELECT_SPECIFIC'],
    [1, 3, 'SURVEYS_BLURB_SELECT_FROM_1'],
    [2, 0, 'SURVEYS_BLURB_SELECT_UP_TO'],
    [0, 3, 'SURVEYS_BLURB_SELECT_BETWEEN'],
    [0, null, undefined],
  ])('explains a choice of %s to %s as %s', (min, max, blurb) => {
    expect(getChoiceBlurb(choices(min, max))).toBe(blurb);
  });
});
