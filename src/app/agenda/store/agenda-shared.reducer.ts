import { createReducer, on } from '@ngrx/store';
import { AgendaActions } from './agenda.actions';

/** Ids of the sessions that the signed-in person attends, and of those they would like to. */
export interface AgendaSharedState {
  personalAgenda: number[];
  personalWaitingList: number[];
}

const initialState: AgendaSharedState = { personalAgenda: [], personalWaitingList: [] };

const add = (ids: number[], id: number): number[] => (ids.includes(id) ? ids : [...ids, id]);
const remove = (ids: number[], id: number): number[] => ids.filter((other) => other !== id);

export const agendaSharedReducer = createReducer(
  initialState,
  on(
    AgendaActions.fetchPersonalAgendaSuccess,
    (_, { personalAgenda, personalWaitingList }): AgendaSharedState => ({
      personalAgenda,
      personalWaitingList,
    }),
  ),
  on(AgendaActions.addToScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
    ...state,
    personalAgenda: add(state.personalAgenda, sessionId),
  })),
  on(AgendaActions.removeFromScheduleSuccess, (state, { sessionId }): AgendaSharedState => ({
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
