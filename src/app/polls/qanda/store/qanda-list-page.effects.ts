import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { finalize, forkJoin, map, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { RoutePath } from '@core/routing/route-paths';
import { injectAppRequest } from '@core/store/app-request';
import { ToastService } from '@ui/frame/toast.service';
import { QandaApiService } from '../qanda-api.service';
import { QandaApiActions, QandaListPageActions } from './qanda.actions';

@Injectable()
export class QandaListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(QandaApiService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);

  readonly fetchQandaListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QandaListPageActions.enterPage, QandaListPageActions.refreshPageData),
      switchMap((action) =>
        this.request(
          (appName) =>
            forkJoin({
              qandaModule: this.api.getQandaModule(appName, action.qandaModuleId),
              qandas: this.api.getQandas(appName),
            }),
          QandaApiActions.getQandaListPageDataSuccess,
          QandaApiActions.getQandaListPageDataFailure,
        ).pipe(
          takeUntil(this.actions$.pipe(ofType(QandaListPageActions.leavePage))),
          finalize(() => 'getRefresher' in action && action.getRefresher().complete()),
        ),
      ),
    ),
  );

  readonly tellFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(QandaApiActions.getQandaListPageDataFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );

  readonly navigateToQandaPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(QandaListPageActions.selectQanda),
      tap(({ qandaId }) => this.analytics.emit(this.analyticsOptions.clickItem('qanda_list_item', qandaId))),
      map(({ qandaId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.qanda, qandaId] })),
    ),
  );
}
