/*
 * Defines the events by which the list page, its effects and its reducer talk to each other. The
 * page's events ask for something, and the API's events bring the outcome.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Refresh } from '@ui/lists/list-page/refresh';
import { LiveStream, LiveStreamModuleData } from '../../video.models';

export const LivestreamListPageActions = createActionGroup({
  source: 'Livestream List Page',
  events: {
    'Enter Page': props<{ moduleId: number }>(),
    'Leave Page': emptyProps(),
    'Submit Search': props<{ searchTerm: string }>(),
    'View Stream': props<{ streamId: number }>(),
    'Refresh Page Data': props<{ moduleId: number } & Refresh>(),
  },
});

/**
 * Streams and module arrive in one action, so the reducer replaces both in a single step.
 */
export const LiveStreamApiActions = createActionGroup({
  source: 'Live Stream Api',
  events: {
    'Get Live Streams Page Data Success': props<{
      liveStreams: LiveStream[];
      liveStreamModule: LiveStreamModuleData;
    }>(),
    'Get Live Streams Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
