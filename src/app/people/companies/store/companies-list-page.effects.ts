/*
 * Loads the data of the company list and opens the page of a selected group. Entering or
 * refreshing the page reads the module and group ids from the store, requests the parts together
 * and reports the result as one success or failure action. The reducer must have stored the ids
 * first, which NgRx ensures by running reducers before effects receive the action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { EMPTY, forkJoin, map, of, switchMap } from 'rxjs';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { currentValue } from '@core/store/current-value';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { CompaniesApiService } from '../companies-api.service';
import { CompaniesFacadeService } from './companies-facade.service';
import { CompaniesApiActions, CompaniesListPageActions } from './companies.actions';

@Injectable()
export class CompaniesListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(CompaniesApiService);
  private readonly facade = inject(CompaniesFacadeService);
  private readonly load = injectPageLoad(CompaniesListPageActions.leavePage);

  /**
   * switchMap drops a load still running when the page is entered or refreshed again, so an older
   * answer can't overwrite a newer one.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompaniesListPageActions.enterPage, CompaniesListPageActions.refreshPageData),
      switchMap((action) => {
        const { moduleId, groupId } = currentValue(this.facade.getListPageState());
        // The module id is undefined once the page has been left, and then there is nothing to
        // load.
        if (moduleId === undefined) return EMPTY;
        // forkJoin waits for the four parts, and one failed request fails the load as a whole. A
        // single group's page shows no groups, so of([]) stands in for that request; forkJoin
        // would otherwise lack the companyGroups key.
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
