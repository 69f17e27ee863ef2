/*
 * Joins the day's items with their loaded details for the list.
 */
import { createSelector } from '@ngrx/store';
import { ScheduledItem, ScheduleListItem } from '../../agenda.models';
import { personalAgendaFeature } from './personal-agenda.reducer';

const { selectPersonalAgendaPageState } = personalAgendaFeature;

/**
 * The two inner selectors narrow the input, so a change of flags or dates yields the same array as
 * before. A closed page gives an empty list, and a meeting, having no session id, gets no details.
 */
export const PersonalAgendaSelectors = {
  selectPersonalAgendaPageState,
  /** The day's items with the details that were asked for. */
  selectSessionGroups: createSelector(
    createSelector(selectPersonalAgendaPageState, (page) => page?.sessions),
    createSelector(selectPersonalAgendaPageState, (page) => page?.expandedSessions),
    (sessions = [], expandedSessions = []): ScheduleListItem<ScheduledItem>[] =>
      sessions.map((slim) => ({
        slim,
        expanded: expandedSessions.find(({ id }) => id === slim.session?.id),
      })),
  ),
};
