import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import {
  LivePollGroupItem,
  LivePollingModuleSettings,
  PollSubmission,
  ProxyVotes,
} from '@engagement/polls/poll.models';

export const LivePollPageActions = createActionGroup({
  source: 'Livepoll Page',
  events: {
    'Enter Page': props<{ livePollGroupId: number }>(),
    Retry: emptyProps(),
    'Submit Poll': props<{ submission: PollSubmission }>(),
    'Submit Proxy Votes': props<{ votes: ProxyVotes }>(),
    'Back To Home': emptyProps(),
    'Leave Page': emptyProps(),
  },
});

export const LivePollingLandingPageActions = createActionGroup({
  source: 'Livepolling Landing Page',
  events: {
    'Enter Page': props<{ livePollingModuleId: number }>(),
    'Leave Page': emptyProps(),
  },
});

export const LivePollingApiActions = createActionGroup({
  source: 'Livepolling Api',
  events: {
    'Get Livepoll Page Data Success': props<{ item: LivePollGroupItem }>(),
    /** Opens the "not found" page. */
    'Get Livepoll Page Data Failure': props<{ error: HttpErrorResponse }>(),
    /** What is on screen stays, though it may no longer be on air. */
    'Reload Livepoll Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Livepolling Landing Page Data Success': props<{
      livePollingModuleId: number;
      livePollingModule: LivePollingModuleSettings;
    }>(),
    'Get Livepolling Landing Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Submit Poll Success': props<{ votes: PollSubmission }>(),
    'Submit Poll Failure': props<{ error: HttpErrorResponse }>(),
    'Submit Proxy Votes Success': props<{ votes: ProxyVotes }>(),
    'Submit Proxy Votes Failure': props<{ error: HttpErrorResponse }>(),
  },
});
