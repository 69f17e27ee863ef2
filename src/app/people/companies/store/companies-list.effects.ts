/*
 * Loads what the company list needs and routes to a selected group. The module and group ids come
 * from a signal of the list's state, which the reducer has already updated when an action reaches
 * the effect. The combined result returns to the reducer as a single success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, forkJoin, map, of, switchMap } from 'rxjs';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { CompaniesApiService } from '../companies-api.service';
import { companiesListFeature } from './companies-list.reducer';
import { CompaniesApiActions, CompaniesListPageActions } from './companies.actions';

@Injectable()
export class CompaniesListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(CompaniesApiService);
  private readonly load = injectPageLoad(CompaniesListPageActions.leavePage);
  /**
   * Read inside the effect at the time of the action, not when the class is created, so it holds
   * the ids of the page just entered.
   */
  private readonly state = inject(Store).selectSignal(companiesListFeature.selectCompaniesListPageState);

  /**
   * Each new trigger replaces the load in progress. Returning EMPTY without a module id ends only
   * the inner stream; the effect keeps listening.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        CompaniesListPageActions.enterPage,
        CompaniesListPageActions.retry,
        CompaniesListPageActions.refreshPageData,
      ),
      switchMap((action) => {
        const { moduleId, groupId } = this.state();
        if (moduleId === undefined) return EMPTY;
        // The keys of the forkJoin become the data in the state, so they must match
        // CompaniesListData. With a group id, the groups resolve at once to an empty array and no
        // request is made for them.
        return this.load(
          action,
          (appName) =>
            forkJoin({
              companies: this.api.getCompanies(appName),
              companyGroups: groupId ? of([]) : this.api.getCompanyGroups(appName),
              companiesModule: this.api.getCompaniesModule(appName, moduleId),
              companyFieldVisibility: this.api.getCompanyFieldVisibility(appName),
            }),
          (data) => CompaniesApiActions.getCompaniesListPageDataSuccess({ data }),
          CompaniesApiActions.getCompaniesListPageDataFailure,
        );
      }),
    ),
  );

  /**
   * The uuid becomes the last segment of the route, after the companies path and 'group'.
   */
  readonly openCompanyGroup$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompaniesListPageActions.selectCompanyGroup),
      map(({ companyGroupUuid }) =>
        AppRoutingActions.goToAppModulePage({
          urlSegments: [ModuleTypePath.companies, 'group', companyGroupUuid],
        }),
      ),
    ),
  );
}
