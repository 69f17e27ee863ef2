/*
 * Derives what the agenda pages read from the store's agenda slice. Small one-field selectors feed
 * two main paths. One takes the current day's session ids, picks those sessions from the loaded
 * ones, and narrows them by search text, start order and filter. The other takes the search
 * results and splits them into days of the chosen timezone. Both end in a pairing step that
 * attaches the expanded details by session id. The flags for loading, failure and filters read the
 * same fields, so they have to follow the same choice between search and day.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import { getNextDay } from '@core/i18n/zone-days';
import { FilterMode } from '@ui/tags/tag';
import {
  AgendaCardFeatures,
  AgendaDateSeparation,
  AgendaFilter,
  AgendaUrlParams,
  DateSeparation,
  ExpandedSession,
  ScheduleListItem,
  Session,
} from '../agenda.models';
import { getDays } from './agenda-days';
import { AgendaModuleState, getDefaultFilterMode } from './agenda-module.reducer';
import { AgendaSessionState } from './agenda-session.reducer';
import { AgendaSessionZoomState } from './agenda-session-zoom.reducer';
import { AgendaSharedState } from './agenda-shared.reducer';

export const AGENDA_FEATURE = 'agenda';

export interface AgendaState {
  module: AgendaModuleState;
  shared: AgendaSharedState;
  sessionPage: AgendaSessionState;
  sessionZoom: AgendaSessionZoomState;
}

/**
 * The feature has to be registered under this key before any selector here runs. Until then this
 * gives undefined, and the destructuring in the next two selectors would throw.
 */
export const selectAgenda = createFeatureSelector<AgendaState>(AGENDA_FEATURE);
const selectModuleState = createSelector(selectAgenda, ({ module }) => module);
const selectShared = createSelector(selectAgenda, ({ shared }) => shared);

/**
 * Builds a memoised selector for a single field, so a selector that combines a few of these is
 * computed again only when one of its own fields changes, not on every change to the module state.
 */
const select = <Key extends keyof AgendaModuleState>(key: Key) =>
  createSelector(selectModuleState, (state) => state[key]);

const initialising = select('initialising');
const view = select('view');
const module = select('module');
const moduleId = select('moduleId');
const dateStates = select('dateStates');
const loadedSessions = select('sessions');
const expandedSessions = select('expandedSessions');
const currentDate = select('currentDate');
const populatedDates = select('populatedDates');
const searchTerm = select('searchTerm');
const searchInitialising = select('searchInitialising');
const searchSessions = select('searchSessions');
const filter = select('filter');
const filterOpen = select('filterOpen');

/**
 * Additive mode keeps a session that matches any one choice, track or location; otherwise it has
 * to match all of them. With tracks 1 and 2 wanted, a session that has only track 1 stays in
 * additive mode and is dropped in the other.
 */
export function filterSessions(sessions: readonly Session[], wanted: AgendaFilter | undefined): Session[] {
  const { filters = [], locations = [], filterMode } = wanted ?? {};
  // Additive mode needs this exit: `some` on two empty lists is false, so no choice at all would
  // hide every session. The copy keeps callers from holding the store's own array.
  if (filters.length + locations.length === 0) return [...sessions];
  return sessions.filter((session) => {
    const hasTrack = (wantedId: number) => session.tracks.some(({ id }) => id === wantedId);
    const isAt = (wantedId: number) => session.location.some(({ id }) => id === wantedId);
    return filterMode === FilterMode.Additive
      ? filters.some(hasTrack) || locations.some(isAt)
      : filters.every(hasTrack) && locations.every(isAt);
  });
}

/**
 * Parses each start once instead of in every comparison. The first `map` makes a new array, so
 * `sort`, which works in place, never touches the one in the store. Sessions with the same start
 * keep their order.
 */
const sortByStart = (sessions: readonly Session[]): Session[] =>
  sessions
    .map((session) => ({ session, start: Date.parse(session.start) }))
    .sort((a, b) => a.start - b.start)
    .map(({ session }) => session);

/**
 * State of the chosen day, or undefined while no day is chosen or nothing is recorded for it. The
 * readers below take undefined to mean that the day is still loading.
 */
const currentDateState = createSelector(dateStates, currentDate, (states, date) =>
  date === undefined ? undefined : states?.[date],
);

const sessions = createSelector(
  currentDateState,
  loadedSessions,
  searchTerm,
  filter,
  (dateState, loaded = [], term = '', wanted) => {
    // A day without state gives an empty set, and so no sessions, even when sessions of other days
    // are loaded.
    const ids = new Set(dateState?.sessionsIds);
    // An empty term matches every title, because every string includes the empty string.
    const wantedText = term.toLowerCase();
    const found = loaded.filter(
      ({ id, title }) => ids.has(id) && String(title).toLowerCase().includes(wantedText),
    );
    return filterSessions(sortByStart(found), wanted);
  },
);

const searchDateSeparations = createSelector(
  searchSessions,
  filter,
  select('timezone'),
  (found, wanted, zone): DateSeparation[] => {
    // Without a timezone there is no telling where one day ends and the next begins.
    if (!zone) return [];
    const results = filterSessions(sortByStart(found ?? []), wanted);
    const now = Date.now();
    return getDays(
      results.map(({ start }) => start),
      zone,
    ).map((date) => {
      // The next day's start is asked for, not reached by adding 24 hours, as a day on which the
      // clocks change is shorter or longer. The end is exclusive: a session that starts exactly at
      // midnight belongs to the new day alone.
      const nextDay = getNextDay(date, zone);
      const isThatDay = (moment: number) => moment >= date && moment < nextDay;
      return {
        date,
        sessions: results.filter(({ start }) => isThatDay(Date.parse(start))),
        today: isThatDay(now),
      };
    });
  },
);

/**
 * The slim list decides order and length. A session whose details haven't been loaded stays in it
 * with `expanded` undefined, and details without a slim session are left out.
 */
const pair = (slims: readonly Session[], details: readonly ExpandedSession[]): ScheduleListItem[] => {
  const byId = new Map(details.map((expanded) => [expanded.id, expanded]));
  return slims.map((slim) => ({ slim, expanded: byId.get(slim.id) }));
};

/**
 * Some of these have cases that are easy to miss. `urlParams` leaves `tracksOpen` out altogether
 * while it is undefined. `filterApplied` is also true with no track or location chosen, if the
 * mode differs from the module's default. `sessionsInitialising` follows the search as soon as
 * there is a term, and otherwise the day, where a day without state counts as loading.
 */
export const AgendaModuleSelectors = {
  initialising,
  view,
  sessions,
  currentDate,
  populatedDates,
  expandedSessions,
  filterOpen,
  filter,
  module,
  moduleId,

  sessionsWithExpanded: createSelector(sessions, expandedSessions, pair),
  searchDateSeparationsWithExpanded: createSelector(
    searchDateSeparations,
    expandedSessions,
    (days, details): AgendaDateSeparation[] =>
      days.map((day) => ({ ...day, sessions: pair(day.sessions, details) })),
  ),

  urlParams: createSelector(
    filter,
    filterOpen,
    view,
    currentDate,
    (wanted, open, activeView, activeDate): AgendaUrlParams => ({
      ...wanted,
      ...(open !== undefined && { tracksOpen: open }),
      activeView,
      activeDate,
    }),
  ),
  inUseTracks: createSelector(module, (settings) => settings?.filter_options.tracks ?? []),
  inUseLocations: createSelector(module, (settings) => settings?.filter_options.locations ?? []),
  filterApplied: createSelector(
    module,
    filter,
    (settings, wanted) =>
      !!settings &&
      !!wanted &&
      (wanted.filterMode !== getDefaultFilterMode(settings) ||
        wanted.filters.length + wanted.locations.length > 0),
  ),
  showFilterButton: createSelector(
    module,
    (settings) =>
      !!settings && settings.filter_options.tracks.length + settings.filter_options.locations.length > 0,
  ),
  sessionsInitialising: createSelector(
    searchTerm,
    searchInitialising,
    currentDateState,
    (term, searching, dateState) => (term ? !!searching : (dateState?.initialising ?? true)),
  ),
  /** What the page is waiting for won't come. A day that was loaded before stays as it is. */
  hasFailed: createSelector(selectModuleState, currentDateState, (state, dateState) => {
    // Without a module neither a day nor a search can be shown, so only the module's own failure
    // counts.
    if (!state.module) return state.hasModuleFailed;
    // A failed day counts only while that day has nothing to show: with `initialising` false the
    // result is false, even though `hasDayFailed` is set.
    return state.searchTerm ? state.hasSearchFailed : state.hasDayFailed && (dateState?.initialising ?? true);
  }),
  hasSearched: createSelector(searchTerm, Boolean),
  selectGroupSessionsBy: createSelector(module, (settings) => settings?.group_sessions_by),
  calendarViewEnabled: createSelector(module, (settings) => settings?.calendar_view_enabled),
  enabledFeatures: createSelector(module, (settings): AgendaCardFeatures => ({
    show_attendees: settings?.show_attendees,
    expand_show_subtitle: settings?.expand_show_subtitle,
    expand_show_location: settings?.expand_show_location,
    expand_show_features: settings?.expand_show_features,
    expand_show_speakers: settings?.expand_show_speakers,
    expand_show_documents: settings?.expand_show_documents,
  })),

  personalAgenda: createSelector(selectShared, (state) => state.personalAgenda),
  personalWaitingList: createSelector(selectShared, (state) => state.personalWaitingList),
  // Each call builds a new selector with its own memory, so keep the result for an id instead of
  // calling this again on every read.
  inPersonalAgenda: (id: number) =>
    createSelector(selectShared, (state) => state.personalAgenda.includes(id)),
  inWaitingList: (id: number) =>
    createSelector(selectShared, (state) => state.personalWaitingList.includes(id)),
};
