/*
 * Gives components access to the agenda's part of the store without their knowing its selectors.
 * Each getter returns the stream of one selector, and `dispatch` sends actions the other way, so
 * state is read and changed through the same service but never held in it. A stream emits the
 * current value on subscription and then again only when the selected value changes.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import {
  AgendaCardFeatures,
  AgendaFilter,
  AgendaDateSeparation,
  AgendaModuleSettings,
  AgendaUrlParams,
  ExpandedSession,
  FilterLocation,
  ScheduleListItem,
  Track,
} from '../agenda.models';
import { CalendarGroupBy } from '../calendar/calendar.models';
import { AgendaModuleSelectors } from './agenda.selectors';

/** The agenda module on screen. */
@Injectable({ providedIn: 'root' })
export class AgendaModuleFacadeService {
  private readonly store = inject(Store);

  /**
   * Undefined is possible beside true and false, and a test for falsy would take it for `false`.
   */
  getInitialising(): Observable<boolean | undefined> {
    return this.store.select(AgendaModuleSelectors.initialising);
  }

  /**
   * Emits again whenever the settings object is replaced. Whoever needs just the id should use
   * `getModuleId`, which stays quiet as long as the number is the same.
   */
  getModule(): Observable<AgendaModuleSettings | undefined> {
    return this.store.select(AgendaModuleSelectors.module);
  }

  getModuleId(): Observable<number | undefined> {
    return this.store.select(AgendaModuleSelectors.moduleId);
  }

  /** An `AgendaView`, or whatever else the address says. */
  getView(): Observable<string | undefined> {
    return this.store.select(AgendaModuleSelectors.view);
  }

  getCalendarViewEnabled(): Observable<boolean | undefined> {
    return this.store.select(AgendaModuleSelectors.calendarViewEnabled);
  }

  getGroupSessionsBy(): Observable<CalendarGroupBy | undefined> {
    return this.store.select(AgendaModuleSelectors.selectGroupSessionsBy);
  }

  getEnabledFeatures(): Observable<AgendaCardFeatures> {
    return this.store.select(AgendaModuleSelectors.enabledFeatures);
  }

  getPopulatedDates(): Observable<number[] | undefined> {
    return this.store.select(AgendaModuleSelectors.populatedDates);
  }

  /**
   * Compare with `undefined` to find out whether there is a date, as 0 is a valid moment too.
   */
  getCurrentDate(): Observable<number | undefined> {
    return this.store.select(AgendaModuleSelectors.currentDate);
  }

  /** The shown day's, as far as search and filter let them through. */
  getSessionsWithExpanded(): Observable<ScheduleListItem[]> {
    return this.store.select(AgendaModuleSelectors.sessionsWithExpanded);
  }

  getExpandedSessions(): Observable<ExpandedSession[]> {
    return this.store.select(AgendaModuleSelectors.expandedSessions);
  }

  /**
   * Unlike `getInitialising`, this one is typed as a plain boolean and concerns the sessions
   * rather than the module.
   */
  getSessionsInitialising(): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.sessionsInitialising);
  }

  hasFailed(): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.hasFailed);
  }

  getHasSearched(): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.hasSearched);
  }

  /**
   * Selects the variant with expanded sessions, as `getSessionsWithExpanded` does, although the
   * name doesn't say so.
   */
  getSearchDateSeparations(): Observable<AgendaDateSeparation[]> {
    return this.store.select(AgendaModuleSelectors.searchDateSeparationsWithExpanded);
  }

  getFilter(): Observable<AgendaFilter | undefined> {
    return this.store.select(AgendaModuleSelectors.filter);
  }

  getFilterOpen(): Observable<boolean | undefined> {
    return this.store.select(AgendaModuleSelectors.filterOpen);
  }

  /**
   * Separate from `getFilterOpen`: the one tells whether a filter is applied, the other whether
   * its panel is open, and that one may be undefined.
   */
  getFilterApplied(): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.filterApplied);
  }

  getShowFilterButton(): Observable<boolean> {
    return this.store.select(AgendaModuleSelectors.showFilterButton);
  }

  getInUseTracks(): Observable<Track[]> {
    return this.store.select(AgendaModuleSelectors.inUseTracks);
  }

  getInUseLocations(): Observable<FilterLocation[]> {
    return this.store.select(AgendaModuleSelectors.inUseLocations);
  }

  getUrlParams(): Observable<AgendaUrlParams> {
    return this.store.select(AgendaModuleSelectors.urlParams);
  }

  /**
   * Returns nothing, so the outcome has to be read from the getters. Reducers have run by the time
   * this returns, unless it is called during another dispatch, when the action waits its turn.
   * Whatever effects fetch arrives later.
   */
  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
