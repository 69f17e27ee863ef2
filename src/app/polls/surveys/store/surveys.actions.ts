/*
 * Defines the actions through which the survey pages, the effects and the reducer talk to each
 * other. A page dispatches from the group named after it, effects react and answer with an action
 * of SurveysApiActions, and the reducer applies both kinds. createActionGroup derives the creators
 * from the event names, so 'Enter Page' becomes enterPage with the type '[Surveys List Page] Enter
 * Page', and rewording an event renames its creator.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { PollGroup, PollGroupSummary, PollResponse, PollSubmission } from '@engagement/polls/poll.models';
import { Refresh } from '@ui/lists/list-page/refresh';

/**
 * Serves as the payload of both list successes and as the list kept in the state, so a new field
 * here must be supplied by both loads and copied by the reducer.
 */
export interface SurveysListData {
  pollGroups: PollGroupSummary[];
  pollResponses: PollResponse[];
}

/**
 * Both loading events carry the module id, because the effect takes it from the action and not
 * from the state. Submitting a search changes just the term in the state; the filtering happens in
 * the selectors.
 */
export const SurveysListPageActions = createActionGroup({
  source: 'Surveys List Page',
  events: {
    'Enter Page': props<{ surveyModuleId: number }>(),
    'Refresh Page Data': props<{ surveyModuleId: number } & Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Survey': props<{ pollGroup: PollGroupSummary }>(),
    'Leave Page': emptyProps(),
  },
});

/**
 * Shares event names with the module's list but has its own source, so the action types differ and
 * each list can have its own load.
 */
export const PersonalSurveysListPageActions = createActionGroup({
  source: 'Personal Surveys List Page',
  events: {
    'Enter Page': emptyProps(),
    'Refresh Page Data': props<Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Survey': props<{ pollGroup: PollGroupSummary }>(),
    'Email Surveys': emptyProps(),
    'Leave Page': emptyProps(),
  },
});

export const SurveysPageActions = createActionGroup({
  source: 'Surveys Page',
  events: {
    'Enter Page': props<{ pollGroupId: number }>(),
    'Submit Poll': props<{ submission: PollSubmission }>(),
    'Previous Poll': emptyProps(),
    'Next Poll': emptyProps(),
    /** From the first question to the page before the survey. */
    'Navigate Back': emptyProps(),
    'Leave Page': emptyProps(),
  },
});

/**
 * Entering carries the group id as the survey page does, since the reducer clears the run on entry
 * and the group has to come from a new load.
 */
export const SurveyCompletePageActions = createActionGroup({
  source: 'Survey Complete Page',
  events: {
    'Enter Page': props<{ pollGroupId: number }>(),
    'Navigate Continue': emptyProps(),
    'Leave Page': emptyProps(),
  },
});

/**
 * The submission travels on in its success action so that the reducer can apply it to the run
 * without having stored it beforehand.
 */
export const SurveysApiActions = createActionGroup({
  source: 'Surveys Api',
  events: {
    'Submit Poll Success': props<{ submission: PollSubmission }>(),
    'Submit Poll Failure': props<{ error: HttpErrorResponse }>(),
    'Get Poll Responses Success': props<{ pollResponses: PollResponse[] }>(),
    'Email Surveys Success': props<{ email: string }>(),
    'Email Surveys Failure': props<{ error: HttpErrorResponse }>(),
    'Get Surveys List Page Data Success': props<SurveysListData>(),
    'Get Surveys List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Personal Surveys List Page Data Success': props<SurveysListData>(),
    'Get Personal Surveys List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Survey Page Data Success': props<{ pollGroupDetail: PollGroup; pollResponses: PollResponse[] }>(),
    'Get Survey Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Survey Complete Page Data Success': props<{ pollGroupDetail: PollGroup }>(),
    'Get Survey Complete Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
