/*
 * Loads an info page when its details page is entered, and reports the view to analytics.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { injectAppRequest } from '@core/store/app-request';
import { InfoPageApiService } from '../info-page-api.service';
import { InfoPageApiActions, InfoPageDetailsActions } from './info-page.actions';

@Injectable()
export class InfoPageDetailsEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(InfoPageApiService);
  private readonly request = injectAppRequest();

  /**
   * The view is reported before the request, so it counts even if loading fails, and entering
   * again counts again. switchMap drops the request of an earlier page when another is entered, so
   * a late answer can't replace the newer page. The request's outcome becomes the success or
   * failure action.
   */
  readonly details$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InfoPageDetailsActions.enterPage),
      tap(({ infoPageId }) => this.analytics.emit(this.analyticsOptions.viewPage('infobooth', infoPageId))),
      switchMap(({ infoPageId }) =>
        this.request(
          (appName) => this.api.getInfoPage(appName, infoPageId),
          (infoPage) => InfoPageApiActions.getInfoPageDetailsPageDataSuccess({ infoPage }),
          InfoPageApiActions.getInfoPageDetailsPageDataFailure,
        ),
      ),
    ),
  );
}
