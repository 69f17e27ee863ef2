/*
 * Turns what happens on the agenda page into requests, navigation, toasts and further actions.
 * Entering the page loads the settings, keeps the address in step and watches for the filter. Once
 * the settings are stored, the current day is followed, and each day it yields leads to a request
 * for that day's sessions. The effects share no fields of their own for data: they read the store
 * through the facade at the moment of need, which works because NgRx runs the reducers before an
 * action reaches the effects. Requests end with the visit.
 */
import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import {
  catchError,
  delay,
  EMPTY,
  filter,
  map,
  mergeMap,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { ToastService } from '@core/notifications/toast.service';
import { ApiUrls } from '@core/rest/api-urls';
import { DownloadService } from '@core/rest/download.service';
import { NavigationInfo } from '@core/routing/navigation-info';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest, injectForOpenApp } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { AgendaApiPaths } from '../agenda-api-paths';
import { AgendaApiService } from '../agenda-api.service';
import { AgendaUrlParams } from '../agenda.models';
import { FilterService } from '../filter/filter.service';
import { ScheduleButtonService } from '../schedule-button.service';
import { createDateState, readDay } from './agenda-days';
import { AgendaModuleFacadeService } from './agenda-module-facade.service';
import { AgendaModuleActions, AgendaModuleApiActions } from './agenda.actions';

@Injectable()
export class AgendaModuleEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(AgendaApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly downloads = inject(DownloadService);
  private readonly facade = inject(AgendaModuleFacadeService);
  private readonly filters = inject(FilterService);
  /**
   * Hands back the API's stream to pipe further, which fetchModule$ needs because it goes on
   * listening to the zone after the settings have come.
   */
  private readonly forOpenApp = injectForOpenApp();
  private readonly location = inject(Location);
  /**
   * Takes the call and one mapper each for answer and error, and gives the resulting actions. It
   * suits requests that need nothing but their answer.
   */
  private readonly request = injectAppRequest();
  private readonly router = inject(Router);
  private readonly scheduleButton = inject(ScheduleButtonService);
  private readonly timezones = inject(SelectedTimezoneService);
  private readonly toasts = inject(ToastService);

  /**
   * Entering counts as an end too, since one agenda can follow another without a leavePage between
   * them. The day, search and expand requests hang on other actions, so their own switchMap or
   * mergeMap would not stop them then. A takeUntil that is subscribed while enterPage is being
   * handled doesn't see that same action, so the new visit isn't cut off at its start.
   */
  private readonly endOfVisit$ = this.actions$.pipe(
    ofType(AgendaModuleActions.leavePage, AgendaModuleActions.enterPage),
  );

  /** When the zone changes, the days are worked out anew from the same settings. */
  readonly fetchModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.enterPage),
      switchMap(({ moduleId, date }) =>
        this.forOpenApp((appName) => this.api.getAgendaModule(appName, moduleId)).pipe(
          switchMap((module) =>
            this.timezones.activeTimezone$.pipe(
              map((timezone) =>
                AgendaModuleApiActions.fetchModuleDataSuccess({
                  module,
                  timezone,
                  initialDate:
                    currentValue(this.facade.getCurrentDate()) ??
                    (date ? readDay(date, timezone) : undefined),
                }),
              ),
            ),
          ),
          catchError((error) => of(AgendaModuleApiActions.fetchModuleDataFailure({ error }))),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * Until the settings have arrived, the address knows more than the store. A navigation that is under way goes
   * first: this one would take its place.
   */
  readonly updateAddress$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.enterPage),
      switchMap(() =>
        this.facade.getUrlParams().pipe(
          filter(({ activeDate }) => activeDate !== undefined),
          switchMap((params) =>
            this.router.events.pipe(
              startWith(undefined),
              delay(0),
              filter(() => !this.router.currentNavigation()),
              take(1),
              map(() => this.writeAddress(params)),
            ),
          ),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * Once the filter is to be open, this waits for the settings, because the reducer completes the
   * filter when they arrive. Without take(1) a change of the zone, which stores the settings
   * again, could ask a second time. The answer goes out as saveFilter, which also sets filterOpen
   * back to false in the reducer.
   */
  readonly showFilter$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.enterPage),
      switchMap(() =>
        this.facade.getFilterOpen().pipe(
          switchMap((open) => (open ? this.facade.getModule().pipe(filter(Boolean), take(1)) : EMPTY)),
          switchMap(() => this.askForFilter()),
          map((wanted) => AgendaModuleActions.saveFilter({ filter: wanted })),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * The filter is already stored when this runs, so getFilterApplied speaks of the new one, and
   * saving a filter that doesn't count as applied stays silent. With dispatch left on, saveFilter
   * would be sent out again without end.
   */
  readonly tellThatFiltered$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaModuleActions.saveFilter),
        filter(() => currentValue(this.facade.getFilterApplied())),
        tap(() => this.toasts.success('AGENDA_FILTER_APPLIED_TOAST')),
      ),
    { dispatch: false },
  );

  /**
   * Here too the action itself comes out at the end of the stream, so dispatch has to stay off.
   */
  readonly tellThatCleared$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaModuleActions.clearFilter),
        tap(() => this.toasts.success('AGENDA_FILTER_CLEARED_TOAST')),
      ),
    { dispatch: false },
  );

  /**
   * Starts again after each fetchModuleDataSuccess, so a change of the zone leads to new day
   * boundaries and a new request. Days seen before aren't left out here: when the facade emits one
   * again, it is fetched again and the reducer swaps its sessions.
   */
  readonly followDay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleApiActions.fetchModuleDataSuccess),
      switchMap(() =>
        this.facade.getCurrentDate().pipe(
          filter((date) => date !== undefined),
          map((date) => createDateState(date, this.timezones.chosenTimezone())),
          map((dateState) => AgendaModuleActions.enterUnloadedDate({ dateState })),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * Moving on to another day drops the request of the day before; coming back asks for it anew.
   * The date travels with the answer so that the reducer files the sessions under the day that was
   * asked for, not the one on screen.
   */
  readonly fetchDay$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.enterUnloadedDate),
      switchMap(({ dateState: { date, startOfDay, endOfDay } }) =>
        this.request(
          (appName) => this.api.getSessionsForDateRange(appName, this.moduleId, startOfDay, endOfDay),
          (sessions) => AgendaModuleApiActions.fetchSessionsForDateSuccess({ sessions, date }),
          AgendaModuleApiActions.fetchSessionsForDateFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * An empty term has to pass through the switchMap as well: it starts nothing, but it cancels the
   * search under way. Filtered out earlier, it would let a late answer refill the results that the
   * reducer has just removed.
   */
  readonly search$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.submitSearch),
      switchMap(({ searchTerm }) =>
        searchTerm
          ? this.request(
              (appName) => this.api.getSessionsForSearch(appName, this.moduleId, searchTerm),
              (sessions) => AgendaModuleApiActions.fetchSessionsForSearchSuccess({ sessions }),
              AgendaModuleApiActions.fetchSessionsForSearchFailure,
            ).pipe(takeUntil(this.endOfVisit$))
          : EMPTY,
      ),
    ),
  );

  /**
   * Uses mergeMap so that opening a second session doesn't cancel the details of the first.
   * Sessions whose details are in the store are skipped. The failure carries the sessionId along,
   * as several requests can be open at once.
   */
  readonly expandSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.sessionExpanded),
      filter(({ sessionId }) => !this.isExpanded(sessionId)),
      mergeMap(({ sessionId }) =>
        this.request(
          (appName) => this.api.getExpandedSession(appName, this.moduleId, sessionId),
          (expandedSession) =>
            AgendaModuleApiActions.fetchExpandedSessionSuccess({ expandedSession, sessionId }),
          ({ error }) => AgendaModuleApiActions.fetchExpandedSessionFailure({ error, sessionId }),
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * For session 345 in module 12 the segments are 12, the agenda path, the session path and 345.
   */
  readonly openSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.clickSession),
      map(({ sessionId }) =>
        AppRoutingActions.goToAppModule({
          urlSegments: [this.moduleId, ModuleTypePath.agenda, RoutePath.session, sessionId],
        }),
      ),
    ),
  );

  /**
   * The app's name is read only when the download is asked for, and the default turns an undefined
   * name into an empty one. What comes out is a pair and not an action, so it must not be
   * dispatched.
   */
  readonly download$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaModuleActions.iCalDownload),
        concatLatestFrom(() => this.appCore.getAppName()),
        tap(([, appName = '']) =>
          this.downloads.download(ApiUrls.fullUrl(appName, AgendaApiPaths.iCal(this.moduleId))),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Presses on different sessions run side by side, since mergeMap cancels none of them. From the
   * list asksFirst is false, while the session's own page passes true.
   */
  readonly toggleSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaModuleActions.ticketClicked),
      mergeMap(({ session }) =>
        this.scheduleButton.press(session, currentValue(this.facade.getModule()), { asksFirst: false }),
      ),
    ),
  );

  /**
   * Read from the store at each use, so a request goes to the agenda that is open at that moment.
   * The id is undefined before enterPage and after leavePage, and 0 stands in for it then.
   */
  private get moduleId(): number {
    return currentValue(this.facade.getModuleId()) ?? 0;
  }

  /**
   * Makes the navigation that puts the given parameters behind the present path. It replaces the
   * current history entry, so changing the day or view ten times still takes one step back to
   * leave the agenda. The info goes along with the navigation, where isAddressUpdate tells it
   * apart from a real change of page.
   */
  private writeAddress(queryParams: AgendaUrlParams) {
    // Location.path() includes the query, so "/conf/12/agenda?view=list" has to become
    // "/conf/12/agenda"; the new parameters are passed on separately.
    const [path] = this.location.path().split('?');
    return AppRoutingActions.goToPage({
      urlSegments: [path],
      extras: { queryParams, replaceUrl: true, info: { isAddressUpdate: true } satisfies NavigationInfo },
    });
  }

  /**
   * Takes a snapshot of the filter and of the tracks and locations in use. The filter may be
   * asserted because showFilter$ calls this only after the settings, and with them a complete
   * filter, are in the store.
   */
  private askForFilter() {
    return this.filters.show({
      currentFilter: currentValue(this.facade.getFilter())!,
      allFilters: currentValue(this.facade.getInUseTracks()),
      allLocations: currentValue(this.facade.getInUseLocations()),
    });
  }

  /**
   * Looks only at details that have been stored, not at requests still under way.
   */
  private isExpanded(sessionId: number): boolean {
    return currentValue(this.facade.getExpandedSessions()).some(({ id }) => id === sessionId);
  }
}
