/*
 * Runs the side effects of both survey lists: loading and refreshing them, opening a survey, and
 * emailing the person's surveys. Each load is wrapped in whileListIsOpen, which ends it when a
 * list is left and completes the refresher that came with the action, if there is one. The email
 * request is not bound to the page in that way; its outcome returns as an API action, which a
 * separate effect turns into a toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  EMPTY,
  finalize,
  forkJoin,
  ignoreElements,
  mergeMap,
  MonoTypeOperatorFunction,
  of,
  pipe,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { LivePollingSurveysApiService } from '@engagement/polls/live-polling-surveys-api.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { SurveysApiService } from '@engagement/polls/surveys-api.service';
import { DialogService } from '@ui/frame/dialog.service';
import { ToastService } from '@ui/frame/toast.service';
import {
  GetRefresher,
  PersonalSurveysListPageActions,
  SurveysApiActions,
  SurveysListPageActions,
} from './surveys.actions';

/** The surveys of a module, and those that somebody has answered. */
@Injectable()
export class SurveysListPagesEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SurveysApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly request = injectAppRequest();
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(NavigationHistoryService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * A refresh during a running load replaces it through switchMap, so an older answer cannot
   * overwrite a newer one. forkJoin needs all three requests to succeed; the module's result is
   * awaited but not handed on.
   */
  readonly loadSurveysListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysListPageActions.enterPage, SurveysListPageActions.refreshPageData),
      switchMap((action) =>
        this.request(
          (appName) =>
            forkJoin([
              this.api.getPollGroupsForModule(appName, action.surveyModuleId),
              this.api.getPollResponses(appName),
              this.api.getSurveyModule(appName, action.surveyModuleId),
            ]),
          ([pollGroups, pollResponses]) =>
            SurveysApiActions.getSurveysListPageDataSuccess({ pollGroups, pollResponses }),
          SurveysApiActions.getSurveysListPageDataFailure,
        ).pipe(this.whileListIsOpen(action)),
      ),
    ),
  );

  /**
   * Asks for the poll groups without a module id, since this list spans modules. The keys given to
   * forkJoin are the same as the props of the success action, so the result is passed on whole;
   * renaming one side means renaming the other.
   */
  readonly loadPersonalSurveysListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalSurveysListPageActions.enterPage, PersonalSurveysListPageActions.refreshPageData),
      switchMap((action) =>
        this.request(
          (appName) =>
            forkJoin({
              pollGroups: this.api.getPollGroups(appName),
              pollResponses: this.api.getPollResponses(appName),
            }),
          (list) => SurveysApiActions.getPersonalSurveysListPageDataSuccess(list),
          SurveysApiActions.getPersonalSurveysListPageDataFailure,
        ).pipe(this.whileListIsOpen(action)),
      ),
    ),
  );

  readonly navigateToSurvey$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SurveysListPageActions.selectSurvey, PersonalSurveysListPageActions.selectSurvey),
      tap(({ pollGroup }) =>
        this.analytics.emit(this.analyticsOptions.clickItem('poll_list_item', pollGroup.id)),
      ),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      switchMap(([{ pollGroup }, isAuthenticated]) => {
        // Analytics has already been told of the click at this point, whether or not the survey
        // opens. The login state is the latest one at the time of the click, so logging in
        // afterwards does not open the survey by itself; it has to be selected again.
        if (pollGroup.login_required && !isAuthenticated) {
          // Without ignoreElements, whatever the dialog stream emits would be dispatched to the
          // store as if it were an action.
          return this.dialogs.showError({ message: 'SURVEY_MUST_LOGIN' }).pipe(ignoreElements());
        }
        // However short the stay, the survey leads back here.
        this.history.stamp();
        return of(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.poll, pollGroup.id] }));
      }),
    ),
  );

  /**
   * mergeMap lets a running request finish when the action comes again, where switchMap would
   * unsubscribe from it although the server may already be sending the email. Repeats are left to
   * the keyed call to writes.once.
   */
  readonly emailSurveys$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalSurveysListPageActions.emailSurveys),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([, person]) => {
        // With nobody logged in there is no user to send for, so the action ends here without a
        // success, a failure or a toast.
        if (!person) return EMPTY;
        // The person was read when the action arrived, so the success action names the email
        // address held at that moment, even if the login changes while the request runs.
        return this.writes.once(
          PollWriteKeys.email,
          this.request(
            (appName) => this.votesApi.emailSurveys(appName, person.user),
            () => SurveysApiActions.emailSurveysSuccess({ email: person.email }),
            SurveysApiActions.emailSurveysFailure,
          ),
        );
      }),
    ),
  );

  /**
   * Dispatching must stay off: tap passes the outcome through unchanged, so the same action would
   * be dispatched again, reach this effect again and loop without end.
   */
  readonly showEmailOutcome$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SurveysApiActions.emailSurveysSuccess, SurveysApiActions.emailSurveysFailure),
        tap((outcome) => {
          // Just the failure action carries an error property, so this check both picks the toast
          // and narrows the type for outcome.email below.
          if ('error' in outcome) this.toasts.failure(outcome.error);
          else this.toasts.success('SURVEYS_EMAIL_TOAST', { translateParams: { email: outcome.email } });
        }),
      ),
    { dispatch: false },
  );

  /**
   * Leaving resets the slice to its initial state, so an answer arriving later would put a list
   * back that no page shows. Leaving either list ends the load, whichever of them started it.
   */
  private whileListIsOpen({
    getRefresher,
  }: Action & { getRefresher?: GetRefresher }): MonoTypeOperatorFunction<Action> {
    // finalize runs on completion, on error and on unsubscription, so the refresher is completed
    // even if a second refresh replaces the first or the page is left midway. An action without
    // getRefresher, such as enterPage, skips the whole chained call.
    return pipe(
      takeUntil(
        this.actions$.pipe(
          ofType(SurveysListPageActions.leavePage, PersonalSurveysListPageActions.leavePage),
        ),
      ),
      finalize(() => getRefresher?.().complete()),
    );
  }
}
