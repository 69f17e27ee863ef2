/*
 * Derives what the pages show from the raw slice: searched lists with their progress, the personal
 * list, whether emailing is possible, and the title. The personal list builds on the searched one,
 * so a search term narrows both.
 */
import { createSelector } from '@ngrx/store';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { PollGroupSummary } from '@engagement/polls/poll.models';
import { searchCollection } from '@ui/lists/collections';
import { surveysFeature } from './surveys.reducer';

export interface SurveyProgress {
  pollGroup: PollGroupSummary;
  /** How many of its polls are answered, however often. */
  completed: number;
}

const { selectList, selectListPage, selectRun, selectCompletedGroup } = surveysFeature;

const selectFilteredPollGroups = createSelector(
  selectList,
  selectListPage,
  (list, { searchTerm }): SurveyProgress[] | undefined => {
    if (!list) return undefined;
    // A set counts repeated answers once: responses for polls 4, 4 and 7 give a group with polls
    // 4, 7 and 9 a completed of 2.
    const answered = new Set(list.pollResponses.map(({ poll }) => poll));
    return searchCollection(list.pollGroups, searchTerm, ['title']).map((pollGroup) => ({
      pollGroup,
      completed: pollGroup.polls.filter((id) => answered.has(id)).length,
    }));
  },
);

/**
 * Keeps groups that are not live and hold a response by the logged-in person. With nobody logged
 * in the result is empty, not undefined, once a list is there.
 */
const selectFilteredPersonalPollGroups = createSelector(
  selectFilteredPollGroups,
  selectList,
  AuthenticationSelectors.selectAuthenticatedPerson,
  (surveys, list, me) =>
    surveys?.filter(
      ({ pollGroup: { livepollgroup, polls } }) =>
        !livepollgroup &&
        list?.pollResponses.some(({ person, poll }) => !!me && person === me.id && polls.includes(poll)),
    ),
);

export const SurveysSelectors = {
  selectFilteredPollGroups,
  selectFilteredPersonalPollGroups,
  selectCanEmail: createSelector(
    selectList,
    AuthenticationSelectors.selectAuthenticatedPerson,
    (list, me) => !!me && !!list?.pollResponses.length,
  ),
  selectSurveyTitle: createSelector(
    selectRun,
    selectCompletedGroup,
    (run, completed) => (run?.pollGroup ?? completed)?.title,
  ),
};
