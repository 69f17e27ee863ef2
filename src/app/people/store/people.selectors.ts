/*
 * Derives what the page of a person shows from the detail state and the signed-in person: the
 * title, the sessions grouped by agenda and the custom fields that have content.
 */
import { createSelector } from '@ngrx/store';
import { ScheduleListItem } from '@agenda/agenda.models';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { CustomFieldsBuilder, hasContent } from '@people/custom-fields-builder';
import { PersonSessions } from '@people/person-sessions.models';
import { getFullName } from '@people/person/person-name/name-parts';
import { peopleDetailFeature } from './people-detail.reducer';

export interface AgendaSessions {
  module: { id: number; name: string };
  sessions: ScheduleListItem[];
}

/**
 * This selectSessions gives the sessions as loaded. The one of the same name below groups them,
 * and gives an empty list before they are there.
 */
const { selectPerson, selectBusinessCard, selectSessions } = peopleDetailFeature;

/** What the page of a person shows. */
export const PeopleSelectors = {
  selectPerson,
  selectPersonBusinessCard: selectBusinessCard,
  selectPersonPageTitle: createSelector(selectPerson, (person) => person && getFullName(person)),
  selectSessions: createSelector(selectSessions, (sessions) => (sessions ? groupByAgenda(sessions) : [])),
  selectCustomFields: createSelector(
    selectPerson,
    AuthenticationSelectors.selectAuthenticatedPerson,
    (person, me) =>
      CustomFieldsBuilder(person?.custom_values ?? [], person?.id === me?.id).filter(hasContent),
  ),
};

/**
 * The Map keeps the order in which agendas first turn up, with the plain sessions before the
 * participations. Sessions of the modules 5 and 7, followed by a participation in 5, give 5 with
 * two sessions and then 7 with one.
 */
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
