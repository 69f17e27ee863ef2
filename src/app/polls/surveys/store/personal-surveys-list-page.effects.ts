import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { EMPTY, forkJoin, mergeMap, switchMap, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { LivePollingSurveysApiService } from '@engagement/polls/live-polling-surveys-api.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { SurveysApiService } from '@engagement/polls/surveys-api.service';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { PersonalSurveysListPageActions, SurveysApiActions } from './surveys.actions';

@Injectable()
export class PersonalSurveysListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SurveysApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly load = injectPageLoad(PersonalSurveysListPageActions.leavePage);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  readonly loadPersonalSurveysListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalSurveysListPageActions.enterPage, PersonalSurveysListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin({
              pollGroups: this.api.getPollGroups(appName),
              pollResponses: this.api.getPollResponses(appName),
            }),
          SurveysApiActions.getPersonalSurveysListPageDataSuccess,
          SurveysApiActions.getPersonalSurveysListPageDataFailure,
        ),
      ),
    ),
  );

  readonly emailSurveys$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PersonalSurveysListPageActions.emailSurveys),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([, person]) => {
        if (!person) return EMPTY;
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

  readonly showEmailOutcome$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SurveysApiActions.emailSurveysSuccess, SurveysApiActions.emailSurveysFailure),
        tap((outcome) => {
          if ('error' in outcome) this.toasts.failure(outcome.error);
          else this.toasts.success('SURVEYS_EMAIL_TOAST', { translateParams: { email: outcome.email } });
        }),
      ),
    { dispatch: false },
  );
}
