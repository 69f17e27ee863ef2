import { createReducer, on } from '@ngrx/store';
import { AuthenticationActions } from '@auth/store/authentication.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AgendaActions } from './agenda.actions';

/** Ids of the sessions that the signed-in person attends, and of those they would like to. */
export interface AgendaSharedState {
  personalAgenda: number[];
  personalWaitingList: number[];
  /** Changed here since the person was last asked for: what an answer says about them may be older. */
  changedSince: number[];
}

const initialState: AgendaSharedState = { personalAgenda: [], personalWaitingList: [], changedSince: [] };

const add = (ids: number[], id: number): number[] => (ids.includes(id) ? ids : [...ids, id]);
const remove = (ids: number[], id: number): number[] => ids.filter((other) => other !== id);

const merge = (answered: number[], held: number[], changed: number[]): number[] => [
  ...answered.filter((id) => !changed.includes(id)),
  ...held.filter((id) => changed.includes(id)),
];

export const agendaSharedReducer = createReducer(
  initialState,
  on(
    AgendaActions.fetchPersonalAgendaSuccess,
    (state, { personalAgenda, personalWaitingList }): AgendaSharedState => ({
      ...state,
      personalAgenda: merge(personalAgenda, state.personalAgenda, state.changedSince),
      personalWaitingList: merge(personalWaitingList, state.personalWaitingList, state.changedSince),
    }),
  ),
  on(
    AgendaActions.addToScheduleSuccess,
    AgendaActions.removeFromScheduleSuccess,
    AgendaActions.addToWaitingListSuccess,
    AgendaActions.removeFromWaitingListSuccess,
    (state, { sessionId }): AgendaSharedState => ({
      ...state,
      changedSince: add(state.changedSince, sessionId),
    }),
  ),
  on(
    AuthenticationActions.refreshAuthenticatedPerson,
    AppCoreActions.personChanged,
    (state): AgendaSharedState => ({ ...state, changedSince: [] }),
  ),
  on(AgendaActions.addToScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalAgenda: add(state.personalAgenda, sessionId),
  })),
  on(AgendaActions.removeFromScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalAgenda: remove(state.personalAgenda, sessionId),
    personalWaitingList: remove(state.personalWaitingList, sessionId),
  })),
  on(AgendaActions.addToWaitingListSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalWaitingList: add(state.personalWaitingList, sessionId),
  })),
  on(AgendaActions.removeFromWaitingListSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalWaitingList: remove(state.personalWaitingList, sessionId),
  })),
);
