import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { ScheduleListItem } from '@agenda/agenda.models';
import { AuthenticationSelectors } from '@auth/store/authentication.reducer';
import { BusinessCard } from '@business-cards/business-cards.models';
import { CustomFieldsBuilder, hasContent } from '@people/custom-fields-builder';
import { Person } from '@people/people.models';
import { PersonSessions } from '@people/person-sessions.models';
import { PeopleApiActions } from './people-api.actions';
import { PeopleDetailActions } from './people-detail.actions';

interface PeopleDetailState {
  /** Nothing while the page loads. */
  person: Person | undefined;
  sessions: PersonSessions | undefined;
  businessCard: BusinessCard | undefined;
}

interface AgendaSessions {
  module: { id: number; name: string };
  sessions: ScheduleListItem[];
}

const initialState: PeopleDetailState = { person: undefined, sessions: undefined, businessCard: undefined };

export const peopleDetailFeature = createFeature({
  name: 'peopleDetail',
  reducer: createReducer(
    initialState,
    on(PeopleDetailActions.enterPage, PeopleDetailActions.leavePage, (): PeopleDetailState => initialState),
    on(PeopleApiActions.fetchDetailSuccess, (state, { person, sessions }): PeopleDetailState => ({
      ...state,
      person,
      sessions,
    })),
    on(PeopleApiActions.fetchDetailBusinessCardSuccess, (state, { businessCard }): PeopleDetailState => ({
      ...state,
      businessCard,
    })),
  ),
  extraSelectors: ({ selectPerson, selectSessions }) => ({
    selectPersonPageTitle: createSelector(
      selectPerson,
      (person) => person && [person.first_name, person.last_name].filter(Boolean).join(' '),
    ),
    selectAgendas: createSelector(selectSessions, (sessions) => (sessions ? groupByAgenda(sessions) : [])),
    selectCustomFields: createSelector(
      selectPerson,
      AuthenticationSelectors.selectAuthenticatedPerson,
      (person, me) =>
        CustomFieldsBuilder(person?.custom_values ?? [], person?.id === me?.id).filter(hasContent),
    ),
  }),
});

function groupByAgenda({ sessions, session_participation }: PersonSessions): AgendaSessions[] {
  const agendas = new Map<number, AgendaSessions>();
  for (const slim of [...sessions, ...session_participation.map(({ session }) => session)]) {
    const { module_id: id, agenda_name: name } = slim;
    const agenda = agendas.get(id) ?? { module: { id, name }, sessions: [] };
    agenda.sessions.push({ slim });
    agendas.set(id, agenda);
  }
  return [...agendas.values()];
}
