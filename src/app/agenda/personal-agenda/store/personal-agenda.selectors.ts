import { createSelector } from '@ngrx/store';
import { ExpandedSession, ScheduledItem } from '../../agenda.models';
import { personalAgendaFeature } from './personal-agenda.reducer';

const { selectPersonalAgendaPageState } = personalAgendaFeature;

export interface ScheduledItemGroup {
  slim: ScheduledItem;
  expanded?: ExpandedSession;
}

export const PersonalAgendaSelectors = {
  selectPersonalAgendaPageState,
  /** The day's items with the details that were asked for. */
  selectSessionGroups: createSelector(
    createSelector(selectPersonalAgendaPageState, (page) => page?.sessions),
    createSelector(selectPersonalAgendaPageState, (page) => page?.expandedSessions),
    (sessions = [], expandedSessions = []): ScheduledItemGroup[] =>
      sessions.map((slim) => ({
        slim,
        expanded: expandedSessions.find(({ id }) => id === slim.session?.id),
      })),
  ),
};
