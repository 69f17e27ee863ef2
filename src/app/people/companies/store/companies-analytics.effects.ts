/*
 * Reacts to the selection of a company in the list. One effect first emits an analytics event with
 * the company's id, then turns the selection into a routing action that opens the company's page.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { CompaniesListPageActions } from './companies.actions';

/** Counts who looks at which company, and leads there. */
@Injectable()
export class CompaniesAnalyticsEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);

  /**
   * The event is a side effect in tap, so the selection passes on unchanged to map. Only the
   * routing action is dispatched.
   */
  readonly openCompany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompaniesListPageActions.selectCompany),
      tap(({ companyId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem('companies_list_item', companyId)),
      ),
      map(({ companyId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.company, companyId] })),
    ),
  );
}
