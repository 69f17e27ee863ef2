import { PollItemHelpers } from './poll-item-helpers';
import { Poll, PollGroup, PollIntermission, PollSubmission, SurveyRun } from './poll.models';

type SurveyItem = Poll | PollIntermission;

export const isPoll = (item: SurveyItem | undefined): item is Poll => !!item && 'poll_type' in item;

/** At equal `order` polls come first. Those that can't be shown are left out: nobody would get past them. */
export function getOrderedItems({ polls, intermissions }: PollGroup): SurveyItem[] {
  return PollItemHelpers.sortByOrder([...polls.filter(PollItemHelpers.isAnswerable), ...intermissions]);
}

export function isComplete({ pollGroup, currentIndex }: SurveyRun): boolean {
  return currentIndex > 0 && currentIndex >= getOrderedItems(pollGroup).length;
}

/** Nothing lies before the first item, and there is no way back from the end. */
export function step(run: SurveyRun, delta: 1 | -1): SurveyRun {
  return isComplete(run) ? run : { ...run, currentIndex: Math.max(0, run.currentIndex + delta) };
}

/** Keeps an answer that the server has taken, and steps on unless its question has been left meanwhile. */
export function submitComplete(run: SurveyRun, submission: PollSubmission): SurveyRun {
  const others = run.pollResponses.filter(({ poll }) => poll !== submission.pollId);
  const answered = { ...run, pollResponses: [PollItemHelpers.toPollResponse(submission), ...others] };
  const current = getOrderedItems(run.pollGroup)[run.currentIndex];
  return isPoll(current) && current.id === submission.pollId ? step(answered, 1) : answered;
}
