/*
 * Names what happens on the personal agenda page and what the API answers. A page action changes
 * the state, starts an effect or does both; the effects answer with the API actions, which the
 * reducer stores.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { ExpandedSession, ScheduledItem } from '../../agenda.models';

/**
 * Get Sessions For Date comes from the page when a day is chosen, and from the effects once the
 * first day is known.
 */
export const PersonalAgendaPageActions = createActionGroup({
  source: 'Personal Agenda Page',
  events: {
    'Enter Page': emptyProps(),
    /** The day's midnight as an ISO text in UTC. */
    'Get Sessions For Date': props<{ date: string }>(),
    'Download Sessions Ical': emptyProps(),
    'Go To Session': props<{ moduleId: number; sessionId: number }>(),
    'Session Expanded': props<{ sessionId: number }>(),
    'Update Selected Timezone': props<{ mode: TimezoneMode }>(),
    'Leave Page': emptyProps(),
  },
});

/**
 * A day's success carries no date: the reducer takes the day chosen at that moment, which fits
 * because the effect drops the answer for an earlier choice.
 */
export const PersonalAgendaApiActions = createActionGroup({
  source: 'Personal Agenda Api',
  events: {
    'Get Personal Agenda Page Data Success': props<{ dates: string[]; initialDate: string }>(),
    'Get Personal Agenda Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Sessions For Date Success': props<{ sessions: ScheduledItem[] }>(),
    'Get Sessions For Date Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Expanded Session Success': props<{ expandedSession: ExpandedSession; sessionId: number }>(),
    'Fetch Expanded Session Failure': props<{ error: HttpErrorResponse; sessionId: number }>(),
  },
});
