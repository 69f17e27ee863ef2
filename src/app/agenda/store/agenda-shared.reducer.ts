/*
 * Keeps the two id lists in step with what the person does and with what the server says about
 * them. Each confirmed change is applied here at once and marks the state as ahead. While it is,
 * fetched lists are ignored, until a refresh or a change of person makes the next ones count
 * again.
 */
import { createReducer, on } from '@ngrx/store';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AgendaActions } from './agenda.actions';

/** Ids of the sessions that the signed-in person attends, and of those they would like to. */
export interface AgendaSharedState {
  personalAgenda: number[];
  personalWaitingList: number[];
  /** Changed here since the person was last asked for: what an answer says about them may be older. */
  isAhead: boolean;
}

const initialState: AgendaSharedState = { personalAgenda: [], personalWaitingList: [], isAhead: false };

/**
 * Keeps an id from being listed twice: adding 7 to [4, 7] returns the same array, adding it to [4]
 * gives [4, 7].
 */
const add = (ids: number[], id: number): number[] => (ids.includes(id) ? ids : [...ids, id]);
/**
 * An id that is not listed is no error; the copy then has the same content.
 */
const remove = (ids: number[], id: number): number[] => ids.filter((other) => other !== id);

/**
 * Say 7 was just booked and a person read earlier arrives with [4]: isAhead keeps 7 in the list.
 * Leaving the schedule takes the id out of both lists, leaving the waiting list only out of that
 * one.
 */
export const agendaSharedReducer = createReducer(
  initialState,
  on(
    AgendaActions.fetchPersonalAgendaSuccess,
    (state, { personalAgenda, personalWaitingList }): AgendaSharedState =>
      state.isAhead ? state : { ...state, personalAgenda, personalWaitingList },
  ),
  on(
    AuthenticationActions.refreshAuthenticatedPerson,
    AppCoreActions.personChanged,
    (state): AgendaSharedState => ({ ...state, isAhead: false }),
  ),
  on(AgendaActions.addToScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalAgenda: add(state.personalAgenda, sessionId),
    isAhead: true,
  })),
  on(AgendaActions.addToWaitingListSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalWaitingList: add(state.personalWaitingList, sessionId),
    isAhead: true,
  })),
  on(AgendaActions.removeFromScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
    personalAgenda: remove(state.personalAgenda, sessionId),
    personalWaitingList: remove(state.personalWaitingList, sessionId),
    isAhead: true,
  })),
  on(AgendaActions.removeFromWaitingListSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalWaitingList: remove(state.personalWaitingList, sessionId),
    isAhead: true,
  })),
);
