import { Poll, PollAnswer, PollItem, PollResponse, PollSubmission } from './poll.models';

export function buildPollItem(poll: Poll, pollResponse: PollResponse | undefined): PollItem {
  return { poll, pollResponse, choicePollChoices: sortByOrder(poll.choicepoll?.choices ?? []) };
}

/** Whether it is of a known kind and has the part that says how to answer. */
export function isAnswerable({ poll_type, choicepoll, ratingpoll, textpoll }: Poll): boolean {
  return !!{ choice: choicepoll, rating: ratingpoll, text: textpoll }[poll_type];
}

/** A rating of 0 is an answer, and so is a list without choices. */
export function getStoredAnswer({ pollResponse }: PollItem): PollAnswer | undefined {
  const answer = pollResponse?.response_obj?.response;
  return answer === null || answer === '' ? undefined : answer;
}

/** What the server holds once it has taken the answer. */
export function toPollResponse({ pollId, submissionValue }: PollSubmission): PollResponse {
  return { poll: pollId, response_obj: { response: submissionValue } };
}

/** Equals keep their order. */
export function sortByOrder<T extends { order: number }>(items: T[]): T[] {
  return [...items].sort((a, b) => a.order - b.order);
}
