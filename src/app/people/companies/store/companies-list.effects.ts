import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { EMPTY, filter, finalize, forkJoin, map, of, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { injectAppRequest } from '@core/store/app-request';
import { ToastService } from '@ui/frame/toast.service';
import { CompaniesApiService } from '../companies-api.service';
import { companiesListFeature } from './companies-list.reducer';
import { CompaniesApiActions, CompaniesListPageActions } from './companies.actions';

@Injectable()
export class CompaniesListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(CompaniesApiService);
  private readonly request = injectAppRequest();
  private readonly state = inject(Store).selectSignal(companiesListFeature.selectCompaniesListPageState);
  private readonly toasts = inject(ToastService);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        CompaniesListPageActions.enterPage,
        CompaniesListPageActions.retry,
        CompaniesListPageActions.refreshPageData,
      ),
      switchMap((action) => {
        const { moduleId, groupId } = this.state();
        if (moduleId === undefined) return EMPTY;
        return this.request(
          (appName) =>
            forkJoin({
              companies: this.api.getCompanies(appName),
              companyGroups: groupId ? of([]) : this.api.getCompanyGroups(appName),
              companiesModule: this.api.getCompaniesModule(appName, moduleId),
              companyFieldVisibility: this.api.getCompanyFieldVisibility(appName),
            }),
          (data) => CompaniesApiActions.getCompaniesListPageDataSuccess({ data }),
          CompaniesApiActions.getCompaniesListPageDataFailure,
        ).pipe(
          takeUntil(this.actions$.pipe(ofType(CompaniesListPageActions.leavePage))),
          finalize(() => 'getRefresher' in action && action.getRefresher().complete()),
        );
      }),
    ),
  );

  /** The old list is back, and would pass for the new one. */
  readonly reportFailedRefresh$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CompaniesApiActions.getCompaniesListPageDataFailure),
        filter(() => !!this.state().data),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );

  readonly openCompany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompaniesListPageActions.selectCompany),
      tap(({ companyId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem('companies_list_item', companyId)),
      ),
      map(({ companyId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.company, companyId] })),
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
