import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { forkJoin, map, switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { QandaApiService } from '../qanda-api.service';
import { QandaApiActions, QandaListPageActions } from './qanda.actions';

@Injectable()
export class QandaListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(QandaApiService);
  private readonly load = injectPageLoad(QandaListPageActions.leavePage);

  readonly fetchQandaListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QandaListPageActions.enterPage, QandaListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin({
              qandaModule: this.api.getQandaModule(appName, action.qandaModuleId),
              qandas: this.api.getQandas(appName),
            }),
          QandaApiActions.getQandaListPageDataSuccess,
          QandaApiActions.getQandaListPageDataFailure,
        ),
      ),
    ),
  );

  readonly navigateToQandaPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QandaListPageActions.selectQanda),
      tap(({ qandaId }) => this.analytics.emit(this.analyticsOptions.clickItem('qanda_list_item', qandaId))),
      map(({ qandaId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.qanda, qandaId] })),
    ),
  );
}
