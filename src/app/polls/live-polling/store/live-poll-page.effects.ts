/*
 * Loads what a live poll has on air, sends votes and reports how they went. Entering the page
 * starts a stream that loads at once and again after a realtime change, a retry or a failed vote,
 * until the page is left. Votes run beside it, and their success or failure comes back as an
 * action, which toasts, triggers and reloading follow.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { ignoreElements, map, merge, mergeMap, Observable, startWith, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { RunningWritesService } from '@core/store/running-writes.service';
import { refreshMap } from '@core/store/stream-operators';
import { LivePollingApiService } from '@engagement/polls/live-polling-api.service';
import { LivePollingSurveysApiService } from '@engagement/polls/live-polling-surveys-api.service';
import { LivePollsService } from '@engagement/polls/live-polls.service';
import { PollAnswersService } from '@engagement/polls/poll-answers.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import { readPollResponseObject } from '../../poll-route-params';
import { PollTriggersService } from '../../poll-triggers.service';
import { LivePollingFacadeService } from './live-polling-facade.service';
import { LivePollingApiActions, LivePollPageActions } from './live-polling.actions';

/**
 * A change announced for one of these loads the page afresh. A kind that isn't listed doesn't
 * cause a reload.
 */
const RESOURCES = [
  'pollgroup',
  'livepollgroup',
  'poll',
  'pollintermission',
  'ratingpoll',
  'textpoll',
  'choicepoll',
  'pollresponse',
];

@Injectable()
export class LivePollPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(LivePollingApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly answers = inject(PollAnswersService);
  private readonly facade = inject(LivePollingFacadeService);
  private readonly livePolls = inject(LivePollsService);
  private readonly request = injectAppRequest();
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly toasts = inject(ToastService);
  /**
   * fetch runs on entering and yields no action, whether it succeeds or fails. handle is called
   * once an answer was accepted.
   */
  private readonly triggers = inject(PollTriggersService);
  private readonly writes = inject(RunningWritesService);

  private readonly entered$ = this.actions$.pipe(ofType(LivePollPageActions.enterPage));

  /**
   * switchMap ends the stream of the former group when another id comes without leaving. startWith
   * stands for the first load, which waits for no change. takeUntil comes after refreshMap, so
   * leaving also drops a load that is still running and not just the waiting for changes.
   */
  readonly loadLivePollPageData$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ livePollGroupId }) =>
        merge(
          this.realtime.whenChanged(...RESOURCES),
          this.actions$.pipe(
            ofType(
              LivePollPageActions.retry,
              // They may have voted on another device.
              LivePollingApiActions.submitPollFailure,
              LivePollingApiActions.submitProxyVotesFailure,
            ),
          ),
        ).pipe(
          startWith(undefined),
          refreshMap(() => this.load(livePollGroupId)),
          takeUntil(this.actions$.pipe(ofType(LivePollPageActions.leavePage))),
        ),
      ),
    ),
  );

  /** Voting doesn't depend on them. */
  readonly loadTriggers$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(() =>
        this.request(
          (appName) => this.triggers.fetch(appName),
          () => [],
          () => [],
        ),
      ),
    ),
  );

  /**
   * What passes through here is enterPage itself. If it were dispatched, it would start this
   * effect again, without end.
   */
  readonly sendLivePollingPageAnalytics$ = createEffect(
    () =>
      this.entered$.pipe(
        tap(({ livePollGroupId }) =>
          this.analytics.emit(this.analyticsOptions.viewPage('live_poll', livePollGroupId)),
        ),
      ),
    { dispatch: false },
  );

  /**
   * concatLatestFrom reads the item and the login when a vote comes in, not when the effect
   * starts. mergeMap lets votes on several polls run side by side, where switchMap would drop the
   * answer to the first.
   */
  readonly submitPoll$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivePollPageActions.submitPoll),
      concatLatestFrom(() => [this.facade.getLivePollGroupItem(), this.authentication.isAuthenticated()]),
      mergeMap(([{ submission }, item, isAuthenticated]) => {
        if (item?.pollGroup?.login_required && !isAuthenticated) {
          // ignoreElements keeps the result of the dialog from being dispatched as if it were an
          // action. No vote is sent in this case.
          return this.dialogs.showError({ message: 'POLL_MUST_LOGIN' }).pipe(ignoreElements());
        }
        // A vote without an object is handed on with null for both and not with undefined, which
        // JSON would leave out. The success action carries the submission as it came.
        const { objectId = null, contentType = null } = submission;
        return this.writes.once(
          PollWriteKeys.answer(submission.pollId),
          this.request(
            (appName) => this.answers.submit(appName, { ...submission, objectId, contentType }),
            () => LivePollingApiActions.submitPollSuccess({ votes: submission }),
            LivePollingApiActions.submitPollFailure,
          ),
        );
      }),
    ),
  );

  /**
   * Success carries the votes and failure the error. The effects that confirm, report and reload
   * listen for those actions, so nothing is shown from here.
   */
  readonly submitProxyVotes$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivePollPageActions.submitProxyVotes),
      mergeMap(({ votes }) =>
        this.writes.once(
          PollWriteKeys.proxyVotes(votes.pollId),
          this.request(
            (appName) => this.votesApi.submitProxyVotes(appName, votes),
            () => LivePollingApiActions.submitProxyVotesSuccess({ votes }),
            LivePollingApiActions.submitProxyVotesFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * Triggers wait for the accepted answer, so a failed vote sets none off.
   */
  readonly confirmAnswer$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LivePollingApiActions.submitPollSuccess),
        tap(({ votes }) => {
          this.toasts.success('RESPONSE_SUBMITTED', { id: 'RESPONSE_SUBMITTED' });
          // The promise isn't awaited: the toast doesn't depend on it, and this effect dispatches
          // nothing.
          void this.triggers.handle(votes);
        }),
      ),
    { dispatch: false },
  );

  readonly confirmProxyVotes$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LivePollingApiActions.submitProxyVotesSuccess),
        tap(() => this.toasts.success('SURVEYS_PROXY_SAVE_MESSAGE')),
      ),
    { dispatch: false },
  );

  /**
   * The same two failures make loadLivePollPageData$ load again, so the voter gets a toast and a
   * fresh look at the poll.
   */
  readonly reportFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LivePollingApiActions.submitPollFailure, LivePollingApiActions.submitProxyVotesFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );

  readonly navigateToHome$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivePollPageActions.backToHome),
      map(() => AppRoutingActions.goToAppPage({ urlSegments: [] })),
    ),
  );

  /**
   * Called for each refresh, so it goes by what is shown at that moment and not by what was there
   * on entering.
   */
  private load(livePollGroupId: number): Observable<Action> {
    // Decides how a failure is told: with an item in the store it is a failed reload, without one
    // a failed first load. It also goes into fetchLivePolls.
    const shown = currentValue(this.facade.getLivePollGroupItem());
    const object = readPollResponseObject(currentValue(this.routing.getQueryParams()));
    // The group has to come first, since the polls are fetched for it. Both steps count as one
    // request, with one action for the outcome.
    return this.request(
      (appName) =>
        this.api
          .getLivePollGroup(appName, livePollGroupId)
          .pipe(switchMap((group) => this.livePolls.fetchLivePolls(appName, group, object, shown))),
      (item) => LivePollingApiActions.getLivepollPageDataSuccess({ item }),
      shown
        ? LivePollingApiActions.reloadLivepollPageDataFailure
        : LivePollingApiActions.getLivepollPageDataFailure,
    );
  }
}
