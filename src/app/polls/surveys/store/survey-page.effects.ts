import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { filter, forkJoin, ignoreElements, map, mergeMap, switchMap, take, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollAnswersService } from '@engagement/polls/poll-answers.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { isComplete } from '@engagement/polls/survey-run';
import { SurveysApiService } from '@engagement/polls/surveys-api.service';
import { PollTriggersService } from '../../poll-triggers.service';
import { SurveysFacadeService } from './surveys-facade.service';
import { SurveysApiActions, SurveysPageActions } from './surveys.actions';

@Injectable()
export class SurveyPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SurveysApiService);
  private readonly answers = inject(PollAnswersService);
  private readonly facade = inject(SurveysFacadeService);
  private readonly request = injectAppRequest();
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(NavigationHistoryService);
  private readonly toasts = inject(ToastService);
  private readonly triggers = inject(PollTriggersService);
  private readonly writes = inject(RunningWritesService);

  private readonly entered$ = this.actions$.pipe(ofType(SurveysPageActions.enterPage));
  private readonly left$ = this.actions$.pipe(ofType(SurveysPageActions.leavePage));

  readonly loadSurveyPageData$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ pollGroupId }) =>
        this.request(
          (appName) =>
            forkJoin([
              this.api.getPollGroupDetail(appName, pollGroupId),
              this.api.getPollResponses(appName),
              this.triggers.fetch(appName),
            ]),
          ([pollGroupDetail, pollResponses]) =>
            SurveysApiActions.getSurveyPageDataSuccess({ pollGroupDetail, pollResponses }),
          SurveysApiActions.getSurveyPageDataFailure,
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  readonly sendSurveyPageViewAnalytics$ = createEffect(
    () =>
      this.entered$.pipe(
        tap(({ pollGroupId }) => this.analytics.emit(this.analyticsOptions.viewPage('', pollGroupId))),
      ),
    { dispatch: false },
  );

  /** Lists don't tell whether a survey needs a login, and links pass no list. */
  readonly submitPoll$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysPageActions.submitPoll),
      concatLatestFrom(() => [this.facade.getRun(), this.authentication.isAuthenticated()]),
      mergeMap(([{ submission }, run, isAuthenticated]) => {
        if (run?.pollGroup.login_required && !isAuthenticated) {
          return this.dialogs.showError({ message: 'SURVEY_MUST_LOGIN' }).pipe(ignoreElements());
        }
        return this.writes.once(
          PollWriteKeys.answer(submission.pollId),
          this.request(
            (appName) => this.answers.submit(appName, submission),
            () => SurveysApiActions.submitPollSuccess({ submission }),
            SurveysApiActions.submitPollFailure,
          ),
        );
      }),
    ),
  );

  readonly handleSubmitOutcome$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SurveysApiActions.submitPollSuccess, SurveysApiActions.submitPollFailure),
        tap((outcome) => {
          if ('error' in outcome) this.toasts.failure(outcome.error);
          else void this.triggers.handle(outcome.submission);
        }),
      ),
    { dispatch: false },
  );

  /** Who is refused may have answered on another device. */
  readonly rereadResponses$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysApiActions.submitPollFailure),
      switchMap(() =>
        this.request(
          (appName) => this.api.getPollResponses(appName),
          (pollResponses) => SurveysApiActions.getPollResponsesSuccess({ pollResponses }),
          () => [],
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  /** The thanks take the survey's place, in the client's history as in the browser's. */
  readonly openCompletePage$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ pollGroupId }) =>
        this.facade.getRun().pipe(
          filter((run) => !!run && isComplete(run)),
          take(1),
          takeUntil(this.left$),
          tap(() => this.history.forget()),
          map(() =>
            AppRoutingActions.goToAppPage({
              urlSegments: [RoutePath.poll, pollGroupId, 'complete'],
              extras: { replaceUrl: true },
            }),
          ),
        ),
      ),
    ),
  );

  readonly navigateBack$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SurveysPageActions.navigateBack),
        concatLatestFrom(() => this.history.canGoBack()),
        filter(([, canGoBack]) => canGoBack),
        tap(() => this.history.back()),
      ),
    { dispatch: false },
  );

  /** Both pages count on their own entry in the history, which is otherwise made only after a pause. */
  readonly stampPage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          SurveysApiActions.getSurveyPageDataSuccess,
          SurveysApiActions.getSurveyCompletePageDataSuccess,
        ),
        tap(() => this.history.stamp()),
      ),
    { dispatch: false },
  );
}
