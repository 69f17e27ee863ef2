import { Poll, PollAnswer, PollItem, PollResponse, PollSubmission } from './poll.models';

/** Equals keep their order. */
const sortByOrder = <T extends { order: number }>(items: T[]): T[] =>
  [...items].sort((a, b) => a.order - b.order);

export const PollItemHelpers = {
  sortByOrder,

  buildPollItem: (poll: Poll, pollResponse: PollResponse | undefined): PollItem => ({
    poll,
    pollResponse,
    choicePollChoices: sortByOrder(poll.choicepoll?.choices ?? []),
  }),

  /** Whether it is of a known kind and has the part that says how to answer. */
  isAnswerable: ({ poll_type, choicepoll, ratingpoll, textpoll }: Poll): boolean =>
    !!{ choice: choicepoll, rating: ratingpoll, text: textpoll }[poll_type],

  /** A rating of 0 is an answer, and so is a list without choices. */
  getStoredAnswer: ({ pollResponse }: PollItem): PollAnswer | undefined => {
    const answer = pollResponse?.response_obj?.response;
    return answer === null || answer === '' ? undefined : answer;
  },

  /** What the server holds once it has taken the answer. */
  toPollResponse: ({ pollId, submissionValue }: PollSubmission): PollResponse => ({
    poll: pollId,
    response_obj: { response: submissionValue },
  }),
};
