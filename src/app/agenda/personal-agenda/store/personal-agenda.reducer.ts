/*
 * Keeps what the personal agenda page shows, from entering to leaving it. enterPage sets up a
 * fresh state, requests and answers change parts of it, and leavePage removes it. Since change
 * leaves a missing page missing, nothing but enterPage can open one.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { ExpandedSession, ScheduledItem } from '../../agenda.models';
import { PersonalAgendaApiActions, PersonalAgendaPageActions } from './personal-agenda.actions';

export interface PersonalAgendaPageState {
  /** Until the first day has been answered. */
  initialising: boolean;
  /**
   * True from choosing a day until its answer, good or bad.
   */
  loadingSessions: boolean;
  /** The last answer was a failure. */
  hasFailed: boolean;
  sessions: ScheduledItem[];
  /** The day of `sessions`, which stay until those of another day have arrived. */
  sessionsDate: string | undefined;
  /**
   * Kept when the day changes, so coming back to a day finds its details without another request.
   */
  expandedSessions: ExpandedSession[];
  /** Moments at which something is scheduled. */
  dates: string[];
  /** The chosen day. */
  currentDate: string | undefined;
}

export interface PersonalAgendaState {
  /** Only while the page is open. */
  personalAgendaPageState: PersonalAgendaPageState | undefined;
}

/**
 * Shared by all visits, so it must never be altered in place; change copies it.
 */
const openPage: PersonalAgendaPageState = {
  initialising: true,
  loadingSessions: false,
  hasFailed: false,
  sessions: [],
  sessionsDate: undefined,
  expandedSessions: [],
  dates: [],
  currentDate: undefined,
};

/** Answers that come after the page has gone change nothing. */
const change = (
  { personalAgendaPageState: page }: PersonalAgendaState,
  changes: Partial<PersonalAgendaPageState>,
): PersonalAgendaState => ({ personalAgendaPageState: page && { ...page, ...changes } });

/**
 * The chosen day moves on as soon as it is asked for, but sessionsDate follows when the items
 * arrive. After 1 May is loaded and 3 May chosen, currentDate is 3 May and sessionsDate still 1
 * May, which lets the page tell old items from new. A failure leaves sessions, sessionsDate and
 * currentDate alone, so the old list survives and the day can be tried again.
 */
export const personalAgendaFeature = createFeature({
  name: 'personalAgenda',
  reducer: createReducer<PersonalAgendaState>(
    { personalAgendaPageState: undefined },
    on(PersonalAgendaPageActions.enterPage, () => ({ personalAgendaPageState: openPage })),
    on(PersonalAgendaPageActions.leavePage, () => ({ personalAgendaPageState: undefined })),
    on(PersonalAgendaApiActions.getPersonalAgendaPageDataSuccess, (state, { dates, initialDate }) =>
      change(state, { dates, currentDate: initialDate }),
    ),
    on(PersonalAgendaPageActions.getSessionsForDate, (state, { date }) =>
      change(state, { currentDate: date, loadingSessions: true }),
    ),
    on(PersonalAgendaApiActions.getSessionsForDateSuccess, (state, { sessions }) =>
      change(state, {
        sessions,
        sessionsDate: state.personalAgendaPageState?.currentDate,
        initialising: false,
        loadingSessions: false,
        hasFailed: false,
      }),
    ),
    on(
      PersonalAgendaApiActions.getPersonalAgendaPageDataFailure,
      PersonalAgendaApiActions.getSessionsForDateFailure,
      (state) => change(state, { initialising: false, loadingSessions: false, hasFailed: true }),
    ),
    on(PersonalAgendaApiActions.fetchExpandedSessionSuccess, (state, { expandedSession }) =>
      change(state, {
        expandedSessions: [...(state.personalAgendaPageState?.expandedSessions ?? []), expandedSession],
      }),
    ),
  ),
});
