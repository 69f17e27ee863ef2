/*
 * Keeps the data of the survey pages in one slice: the open list, the run through a survey and the
 * group just completed. Entering or leaving one of these pages returns the whole slice to its
 * initial state, so nothing of one page shows on the next. Load successes then fill in their own
 * part, and search, stepping and submissions change it in place of a new load.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PollGroup, SurveyRun } from '@engagement/polls/poll.models';
import { step, submitComplete } from '@engagement/polls/survey-run';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import {
  PersonalSurveysListPageActions,
  SurveyCompletePageActions,
  SurveysApiActions,
  SurveysListData,
  SurveysListPageActions,
  SurveysPageActions,
} from './surveys.actions';

/** What belongs to a page is there from when it has been loaded until the page is left. */
interface SurveysState {
  /** Of whichever of the two lists is open. */
  list: SurveysListData | undefined;
  /**
   * Initialising ends on success and on failure alike. A failed first load therefore leaves list
   * undefined with initialising false, while a failed refresh leaves the earlier list standing.
   */
  listPage: ListPageState;
  /**
   * Starts at currentIndex 0 when the survey page's data arrives. Newly fetched responses replace
   * pollResponses but leave the index, so the person stays at the same question.
   */
  run: SurveyRun | undefined;
  completedGroup: PollGroup | undefined;
}

const initialState: SurveysState = {
  list: undefined,
  listPage: enteredListPage,
  run: undefined,
  completedGroup: undefined,
};

/**
 * Merges the changes over the present list page, so ending the initialising state keeps a search
 * term that was submitted during the load.
 */
const withListPage = (state: SurveysState, changes: Partial<ListPageState>): SurveysState => ({
  ...state,
  listPage: { ...state.listPage, ...changes },
});

/**
 * Without a run the same state object is returned and no selector recalculates. That covers an
 * answer arriving late: if submitPollSuccess follows leavePage, run is already undefined and the
 * submission changes nothing.
 */
const updateRun = (state: SurveysState, change: (run: SurveyRun) => SurveyRun): SurveysState =>
  state.run ? { ...state, run: change(state.run) } : state;

/**
 * createFeature makes one selector per state key, such as selectRun for run. The facade and the
 * selectors use these names, so renaming a key breaks them.
 */
export const surveysFeature = createFeature({
  name: 'surveys',
  reducer: createReducer(
    initialState,
    on(
      AppCoreActions.initialiseApp,
      SurveysListPageActions.enterPage,
      SurveysListPageActions.leavePage,
      PersonalSurveysListPageActions.enterPage,
      PersonalSurveysListPageActions.leavePage,
      SurveysPageActions.enterPage,
      SurveysPageActions.leavePage,
      SurveyCompletePageActions.enterPage,
      SurveyCompletePageActions.leavePage,
      (): SurveysState => initialState,
    ),

    on(
      SurveysListPageActions.submitSearch,
      PersonalSurveysListPageActions.submitSearch,
      (state, { searchTerm }) => withListPage(state, { searchTerm }),
    ),
    on(
      SurveysApiActions.getSurveysListPageDataSuccess,
      SurveysApiActions.getPersonalSurveysListPageDataSuccess,
      (state, { pollGroups, pollResponses }) =>
        withListPage({ ...state, list: { pollGroups, pollResponses } }, { initialising: false }),
    ),
    on(
      SurveysApiActions.getSurveysListPageDataFailure,
      SurveysApiActions.getPersonalSurveysListPageDataFailure,
      (state) => withListPage(state, { initialising: false }),
    ),

    on(
      SurveysApiActions.getSurveyPageDataSuccess,
      (state, { pollGroupDetail, pollResponses }): SurveysState => ({
        ...state,
        run: { pollGroup: pollGroupDetail, pollResponses, currentIndex: 0 },
      }),
    ),
    on(SurveysPageActions.nextPoll, (state) => updateRun(state, (run) => step(run, 1))),
    on(SurveysPageActions.previousPoll, (state) => updateRun(state, (run) => step(run, -1))),
    on(SurveysApiActions.submitPollSuccess, (state, { submission }) =>
      updateRun(state, (run) => submitComplete(run, submission)),
    ),
    on(SurveysApiActions.getPollResponsesSuccess, (state, { pollResponses }) =>
      updateRun(state, (run) => ({ ...run, pollResponses })),
    ),

    on(SurveysApiActions.getSurveyCompletePageDataSuccess, (state, { pollGroupDetail }): SurveysState => ({
      ...state,
      completedGroup: pollGroupDetail,
    })),
  ),
});
