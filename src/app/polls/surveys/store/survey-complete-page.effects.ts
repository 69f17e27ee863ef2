import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { map, switchMap, takeUntil } from 'rxjs';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { NavigationHistoryActions } from '@core/routing/navigation-history/store/navigation-history.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { injectAppRequest } from '@core/store/app-request';
import { SurveysApiService } from '@engagement/polls/surveys-api.service';
import { SurveyCompletePageActions, SurveysApiActions } from './surveys.actions';

@Injectable()
export class SurveyCompletePageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SurveysApiService);
  private readonly history = inject(NavigationHistoryService);
  private readonly request = injectAppRequest();

  readonly loadSurveyCompletePageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveyCompletePageActions.enterPage),
      switchMap(({ pollGroupId }) =>
        this.request(
          (appName) => this.api.getPollGroupDetail(appName, pollGroupId),
          (pollGroupDetail) => SurveysApiActions.getSurveyCompletePageDataSuccess({ pollGroupDetail }),
          SurveysApiActions.getSurveyCompletePageDataFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(SurveyCompletePageActions.leavePage)))),
      ),
    ),
  );

  readonly navigateContinue$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveyCompletePageActions.navigateContinue),
      concatLatestFrom(() => this.history.canGoBack()),
      map(([, canGoBack]) => (canGoBack ? NavigationHistoryActions.back() : AppCoreActions.navigateHome())),
    ),
  );
}
