/*
 * Works out the state of the agenda page from what the page and the API report. Entering starts
 * from a clean state, and the settings then bring the days, the shown day, the view and a complete
 * filter. Later answers add the sessions day by day: dateStates keeps their ids by day, while
 * sessions keeps the objects in one list, so the two have to change together. Results of the
 * schedule buttons update the places of a session wherever it is listed.
 */
import { createReducer, on } from '@ngrx/store';
import { FilterMode } from '@ui/tags/tag';
import {
  AgendaDateState,
  AgendaFilter,
  AgendaModuleSettings,
  AgendaView,
  ExpandedSession,
  Session,
} from '../agenda.models';
import { createDateState, getDays, getInitialDay, moveDay } from './agenda-days';
import { AgendaActions, AgendaModuleActions, AgendaModuleApiActions } from './agenda.actions';

/** The agenda on screen. Nothing but its id and filter is known before its settings have arrived. */
export interface AgendaModuleState {
  /**
   * Set by enterPage, and read by the effects for their requests.
   */
  moduleId?: number;
  /**
   * True from enterPage until the settings are stored. A failed fetch doesn't touch it;
   * hasModuleFailed tells of that.
   */
  initialising?: boolean;
  /** Until the settings have arrived, whatever the address says. */
  view?: string;
  module?: AgendaModuleSettings;
  /** The zone in which the days below begin. */
  timezone?: string;
  /** By day. */
  dateStates?: Record<number, AgendaDateState>;
  /** Of every day that was loaded. */
  sessions?: Session[];
  /**
   * Gains an entry with each answer and is emptied on entering or leaving. The effects look here
   * before they ask for a session's details.
   */
  expandedSessions: ExpandedSession[];
  /**
   * Milliseconds since the epoch, also used as the key into dateStates.
   */
  currentDate?: number;
  /**
   * Worked out from the start times in the settings, so it has to be renewed with the zone.
   */
  populatedDates?: number[];
  searchTerm?: string;
  searchInitialising?: boolean;
  /**
   * Keeps the former results while a new search runs, and is undefined once the term has been
   * emptied.
   */
  searchSessions?: Session[];
  filter?: AgendaFilter;
  /**
   * Can be set before the page is entered: enterPage keeps a true value that it finds here.
   */
  filterOpen?: boolean;
  /** Whether the last request of each kind has failed. */
  hasModuleFailed: boolean;
  hasDayFailed: boolean;
  hasSearchFailed: boolean;
}

/**
 * Entering spreads this first, so a field that enterPage doesn't name can't carry over from the
 * agenda before.
 */
const initialState: AgendaModuleState = {
  expandedSessions: [],
  hasModuleFailed: false,
  hasDayFailed: false,
  hasSearchFailed: false,
};

/**
 * Without settings the mode is Additive, which matters when the filter is cleared before they have
 * arrived.
 */
export const getDefaultFilterMode = (module: AgendaModuleSettings | undefined): FilterMode =>
  module?.filters_limit_results ? FilterMode.Subtractive : FilterMode.Additive;

export const agendaModuleReducer = createReducer(
  initialState,
  on(AgendaModuleActions.leavePage, (): AgendaModuleState => initialState),

  on(
    AgendaModuleActions.enterPage,
    (state, { moduleId, view, initialFilter, filterOpen }): AgendaModuleState => ({
      ...initialState,
      moduleId,
      initialising: true,
      view,
      filter: initialFilter,
      filterOpen: filterOpen || !!state.filterOpen,
      dateStates: {},
      sessions: [],
      searchSessions: [],
      searchInitialising: false,
    }),
  ),

  // Also after a change of the zone, when the shown day becomes the same date in the new one.
  on(
    AgendaModuleApiActions.fetchModuleDataSuccess,
    (state, { module, initialDate, timezone }): AgendaModuleState => {
      // The start times are in UTC, so the zone decides which days they fall on: 23:30 on 1 May is
      // already 2 May two hours further east.
      const populatedDates = getDays(module.utc_start_times, timezone);
      const getShownDay = () => {
        // Neither the store nor the address named a day.
        if (initialDate === undefined) return getInitialDay(populatedDates, timezone);
        // A zone in the old state means that the settings were stored before, so the date belongs
        // to that zone. For example, 2 May begins at 00:00 UTC in one zone and at 22:00 UTC on 1
        // May two hours further east, and keeping the number would miss the new day's key. On the
        // first load the date was already read in the new zone.
        return state.timezone ? moveDay(initialDate, state.timezone, timezone) : initialDate;
      };
      // With the calendar turned off the list wins over whatever the address asks for. Otherwise
      // the address goes first, and a missing or empty view falls back to the default.
      const view = module.calendar_view_enabled ? state.view || module.default_view : AgendaView.List;
      // The day states are built anew, which drops the ids filed under the old zone's days. In the
      // filter the stored values come after the empty lists, and a chosen mode beats the default,
      // so a change of the zone keeps what the user has set.
      return {
        ...state,
        initialising: false,
        module,
        timezone,
        populatedDates,
        currentDate: getShownDay(),
        dateStates: Object.fromEntries(populatedDates.map((date) => [date, createDateState(date, timezone)])),
        filter: {
          filters: [],
          locations: [],
          ...state.filter,
          filterMode: state.filter?.filterMode ?? getDefaultFilterMode(module),
        },
        view,
      };
    },
  ),

  on(AgendaModuleApiActions.fetchModuleDataFailure, (state): AgendaModuleState => ({
    ...state,
    hasModuleFailed: true,
  })),

  on(AgendaModuleActions.changeView, (state, { newView }): AgendaModuleState => ({
    ...state,
    view: newView,
  })),
  on(AgendaModuleActions.changeDate, (state, { newDate }): AgendaModuleState => ({
    ...state,
    currentDate: Date.parse(newDate),
  })),
  on(AgendaModuleActions.enterUnloadedDate, (state): AgendaModuleState => ({
    ...state,
    hasDayFailed: false,
  })),
  on(AgendaModuleApiActions.fetchSessionsForDateFailure, (state): AgendaModuleState => ({
    ...state,
    hasDayFailed: true,
  })),
  on(AgendaModuleApiActions.fetchSessionsForDateSuccess, (state, { sessions, date }): AgendaModuleState => {
    // An answer without days to file it under changes nothing; returning the same object also
    // keeps selectors from emitting.
    if (!state.dateStates || !state.timezone) return state;
    const sessionsIds = sessions.map(({ id }) => id);
    // Holds the ids known for this day and the new ones. If the day had 1 and 2 and the answer
    // brings 2 and 3, all three leave the list before 2 and 3 are added. So 1 disappears, and 3
    // isn't doubled if another day had brought it already.
    const replaced = new Set([...(state.dateStates[date]?.sessionsIds ?? []), ...sessionsIds]);
    // The order counts: the values named last override those of the fresh state.
    const dateState = { ...createDateState(date, state.timezone), initialising: false, sessionsIds };
    return {
      ...state,
      dateStates: { ...state.dateStates, [date]: dateState },
      sessions: [...(state.sessions ?? []).filter(({ id }) => !replaced.has(id)), ...sessions],
    };
  }),
  on(AgendaModuleApiActions.fetchExpandedSessionSuccess, (state, { expandedSession }): AgendaModuleState => ({
    ...state,
    expandedSessions: [...state.expandedSessions, expandedSession],
  })),

  on(AgendaModuleActions.submitSearch, (state, { searchTerm }): AgendaModuleState => ({
    ...state,
    searchTerm,
    searchInitialising: !!searchTerm,
    hasSearchFailed: false,
    searchSessions: searchTerm ? state.searchSessions : undefined,
  })),
  on(AgendaModuleApiActions.fetchSessionsForSearchFailure, (state): AgendaModuleState => ({
    ...state,
    hasSearchFailed: true,
  })),
  on(AgendaModuleApiActions.fetchSessionsForSearchSuccess, (state, { sessions }): AgendaModuleState => ({
    ...state,
    searchSessions: sessions,
    searchInitialising: false,
  })),

  on(AgendaModuleActions.openFilter, (state): AgendaModuleState => ({ ...state, filterOpen: true })),
  on(AgendaModuleActions.saveFilter, (state, { filter }): AgendaModuleState => ({
    ...state,
    filterOpen: false,
    filter: filter ?? state.filter,
  })),
  on(AgendaModuleActions.clearFilter, (state): AgendaModuleState => ({
    ...state,
    filter: { filterMode: getDefaultFilterMode(state.module), filters: [], locations: [] },
  })),

  on(
    AgendaActions.addToScheduleSuccess,
    AgendaActions.addToScheduleFailure,
    AgendaActions.removeFromScheduleSuccess,
    AgendaActions.addToWaitingListSuccess,
    AgendaActions.removeFromWaitingListSuccess,
    (state, { sessionId, remainingPlaces, capacity }): AgendaModuleState => {
      // Compared with undefined because 0 remaining places is a real value that must be shown. The
      // failure action comes here too, and updates the session if it brings both numbers.
      if (remainingPlaces === undefined || capacity === undefined) return state;
      const update = (session: Session) =>
        session.id === sessionId ? { ...session, remaining_places: remainingPlaces, capacity } : session;
      // The same session can be in the day lists and in the search results, so both are updated.
      // Lists that don't exist yet stay undefined.
      return {
        ...state,
        sessions: state.sessions?.map(update),
        searchSessions: state.searchSessions?.map(update),
      };
    },
  ),
);
