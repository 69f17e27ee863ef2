/*
 * Fetches people from the server and sends whoever picks one to the page of that person. Actions
 * get here after the reducer has handled them, so requests are built from the state as the action
 * left it. A new list replaces a running request, while scrolling adds one page at a time. Both
 * stop once the page is left.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { EMPTY, exhaustMap, forkJoin, map, Observable, of, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleAnalyticsKeys, PeoplePage } from '@people/people.models';
import { getAdjoiningNumber } from '@ui/lists/page-window';
import { FilterMode } from '@ui/tags/tag';
import { PeopleApiActions } from './people-api.actions';
import { PeopleListFacadeService } from './people-list-facade.service';
import { PeopleFilterActions, PeopleListActions } from './people-list.actions';
import { PAGE_SIZE } from './people-list.reducer';

/** After each of these the list begins again. */
const NEW_LIST = [
  PeopleListActions.enterPage,
  PeopleListActions.retry,
  PeopleListActions.submitSearch,
  PeopleFilterActions.applyFilters,
  PeopleFilterActions.removeFilter,
];

@Injectable()
export class PeopleListEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(PeopleApiService);
  private readonly facade = inject(PeopleListFacadeService);
  private readonly request = injectAppRequest();

  private readonly pageLeft$ = this.actions$.pipe(ofType(PeopleListActions.leavePage));

  /**
   * switchMap drops the request for the former list, so a late answer to one search can't
   * overwrite the next.
   */
  readonly fetchInitialPeopleData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...NEW_LIST),
      switchMap((action) => {
        // The reducer forgets the module settings on entering and leaving. A search or filter that
        // follows a loaded list reuses them and asks only for people.
        const { moduleId, module } = currentValue(this.facade.getList());
        // Coming back to page 2 fetches page 2, while a search, a filter or a retry begins at 0.
        const page = 'page' in action ? action.page : 0;
        if (moduleId === undefined) return EMPTY;
        return this.request(
          (appName) =>
            forkJoin({
              module: module ? of(module) : this.api.getPeopleModule(appName, moduleId),
              paginatedResponse: this.getPage(appName, moduleId, page),
            }),
          (answers) => PeopleApiActions.fetchListSuccess({ ...answers, page }),
          PeopleApiActions.fetchListFailure,
        ).pipe(takeUntil(this.pageLeft$));
      }),
    ),
  );

  /**
   * exhaustMap ignores further scrolling while a page is on its way, or one long scroll would ask
   * for the same page several times.
   */
  readonly fetchMorePages$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleListActions.scrollTo),
      exhaustMap(({ position }) => {
        const { moduleId, isReplacing, pages } = currentValue(this.facade.getList());
        const page = getAdjoiningNumber(position, pages);
        // While a list is being replaced, the pages held may still be the old ones, and their
        // neighbour wouldn't fit the new list.
        if (moduleId === undefined || isReplacing || page === undefined) return EMPTY;
        // A page of the old list must not join a new one, so each action that begins a list ends
        // this request. Only the inner stream ends; the effect goes on listening.
        return this.request(
          (appName) => this.getPage(appName, moduleId, page),
          (paginatedResponse) =>
            PeopleApiActions.fetchPaginationSuccess({ position, paginatedResponse, page }),
          PeopleApiActions.fetchPaginationFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(...NEW_LIST, PeopleListActions.leavePage))));
      }),
    ),
  );

  readonly navigateToDetail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleListActions.selectPerson),
      tap(({ personId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem(PeopleAnalyticsKeys.peopleListItem, personId)),
      ),
      map(({ personId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] })),
    ),
  );

  /**
   * Search and filters come from the store and not from the action, so first and further pages are
   * asked for in the same way.
   */
  private getPage(appName: string, moduleId: number, page: number): Observable<PeoplePage> {
    const { search, filterMode, appliedFilters } = currentValue(this.facade.getList());
    return this.api.getPaginatedPeople(appName, moduleId, search, page, PAGE_SIZE, {
      additive: filterMode === FilterMode.Additive,
      tags: appliedFilters.map(({ id }) => id),
    });
  }
}
