/*
 * Keeps the state of one live poll panel in a single signal, from which everything shown is
 * computed. `initialise` must come first, as nothing is loaded without a group id. Loads read the
 * group, then its polls, and end by asking for the results, which are also polled while they are
 * on view. Realtime messages change the state and ask for a throttled refresh, whereas a new
 * panel, a reload or one's own vote cancels the load under way and starts another.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { tapResponse } from '@ngrx/operators';
import {
  catchError,
  EMPTY,
  interval,
  map,
  merge,
  Observable,
  of,
  startWith,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { MissedChanges, RealtimeChange } from '@core/realtime/realtime.models';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ToastService } from '@ui/frame/toast.service';
import { refreshMap } from '@core/store/stream-operators';
import {
  areAllResponsesCast,
  getLiveIntermission,
  getLivePollItem,
  withVotes,
} from '../polls/live-poll-group-item';
import { LivePollingApiService } from '../polls/live-polling-api.service';
import { LivePollingSurveysApiService } from '../polls/live-polling-surveys-api.service';
import { LivePollsService } from '../polls/live-polls.service';
import { PollWriteKeys } from '../polls/poll-write-keys';
import {
  LivePollGroup,
  LivePollGroupItem,
  PollResponseObject,
  PollResults,
  PollResultType,
  PollSubmission,
  ProxyVotes,
} from '../polls/poll.models';

/**
 * Ticks pass through `refreshMap`, so slow answers don't pile up: if one takes 12 seconds, the
 * ticks at 5 and 10 become a single request after it.
 */
const RESULTS_REFRESH_MS = 5000;

interface LivePollPanelState {
  livePollGroupId?: number;
  /**
   * Also tells whether the panel still shows the same thing: `patch` keeps the reference, while
   * `initialise` with another object and a deletion replace it.
   */
  object: PollResponseObject;
  /** The newest that was heard of; `item` follows once everything else has been read. */
  livePollGroup?: LivePollGroup;
  item?: LivePollGroupItem;
  loading?: boolean;
  /** The key of what to say about the last load. */
  failure?: string;
  results?: { pollId: number; pollResults: PollResults };
  /** The poll from whose results somebody went back to the question. */
  hiddenResultsId?: number;
}

/** The live poll of one panel: what is on air, somebody's votes and the results. */
@Injectable()
export class LivePollPanelStoreService {
  private readonly api = inject(LivePollingApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly livePolls = inject(LivePollsService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  private readonly state = signal<LivePollPanelState>({ object: {}, loading: true });
  /** Each begins anew, whatever is under way: that may not know of one's own vote. */
  private readonly loads = new Subject<void>();
  private readonly refreshes = new Subject<void>();
  private readonly resultLoads = new Subject<void>();

  readonly item = computed(() => this.state().item);
  readonly isLoading = computed(() => !!this.state().loading);
  readonly failure = computed(() => this.state().failure);
  readonly pollItem = computed(() => this.select(getLivePollItem));
  readonly pollIntermission = computed(() => this.select(getLiveIntermission));
  /**
   * False as long as there is no item.
   */
  readonly isClosed = computed(() => !!this.select(({ livePollGroup }) => !livePollGroup.can_answer));

  /** The poll on air, once its results may be seen. */
  private readonly resultsId = computed(() =>
    this.select((item) => item.livePollGroup.show_frontend_results && areAllResponsesCast(item))
      ? this.pollItem()?.poll.id
      : undefined,
  );
  readonly pollResults = computed(() => {
    const { results } = this.state();
    // Results are kept with the id of their poll, so those of the poll before never appear under
    // the one now on air.
    const pollResults = results?.pollId === this.resultsId() ? results?.pollResults : undefined;
    const resultType = pollResults && getPollResultType(pollResults);
    return resultType === undefined ? undefined : { ...pollResults, resultType };
  });
  /**
   * Also true when both ids are undefined. Those who read it therefore check for a results id or
   * for results as well.
   */
  private readonly areResultsHidden = computed(() => this.state().hiddenResultsId === this.resultsId());
  readonly canShowResults = computed(() => !!this.pollResults() && !this.areResultsHidden());

  /** Also while the first of them are still missing, so that a failed request is made up for. */
  private readonly followsResults = computed(
    () =>
      !!this.resultsId() && !this.pollItem()?.poll.textpoll && !this.areResultsHidden() && !this.isClosed(),
  );

  constructor() {
    // The flag is a computed boolean, so the interval restarts only when it flips, not with every
    // change of the state.
    const ticks$ = toObservable(this.followsResults).pipe(
      switchMap((follows) => (follows ? interval(RESULTS_REFRESH_MS) : EMPTY)),
    );
    // One subscription carries all three streams, so an error in any would end them all. That is
    // why `load` and `fetchLivePollResults` handle their own errors.
    merge(
      this.loads.pipe(
        switchMap(() =>
          this.refreshes.pipe(
            startWith(undefined),
            refreshMap(() => this.load()),
          ),
        ),
      ),
      merge(this.resultLoads, ticks$).pipe(refreshMap(() => this.fetchLivePollResults())),
      this.realtime
        .getChanges<{ id: number }>(
          'livepollgroup',
          'pollgroup',
          'poll',
          'choicepoll',
          'ratingpoll',
          'pollintermission',
        )
        .pipe(tap((change) => this.follow(change))),
    )
      .pipe(takeUntilDestroyed())
      .subscribe();
  }

  initialise(livePollGroupId: number, object: PollResponseObject): void {
    // Replaces the whole state, so that no item, results or failure of the former panel remain.
    this.state.set({ livePollGroupId, object });
    this.reload();
  }

  reload(): void {
    // Without the known group, `load` has to ask the server for it. The old item stays until the
    // new one is complete.
    this.patch({ livePollGroup: undefined, loading: true });
    this.loads.next();
  }

  submitPollResponse(answer: PollSubmission): void {
    // The fields of `object` come last and win over fields of the same name in the answer.
    const submission = { ...answer, ...this.state().object };
    const submit$ = this.forOpenApp((appName) => this.votesApi.submitPoll(appName, submission));
    // A second press while the first is running ends without a value, so it brings neither a toast
    // nor a reload.
    this.cast(this.writes.once(PollWriteKeys.answer(answer.pollId), submit$), answer, 'RESPONSE_SUBMITTED');
  }

  submitProxyResponses(votes: ProxyVotes): void {
    const submit$ = this.forOpenApp((appName) => this.votesApi.submitProxyVotes(appName, votes));
    this.cast(
      this.writes.once(PollWriteKeys.proxyVotes(votes.pollId), submit$),
      votes,
      'SURVEYS_PROXY_SAVE_MESSAGE',
    );
  }

  showResults(): void {
    // Results already at hand show at once; the request only renews them and may wait for the
    // pause of the one before.
    this.patch({ hiddenResultsId: undefined });
    this.resultLoads.next();
  }

  hideResults(): void {
    // Stores the id and not a flag, so the results of the next poll are not hidden.
    this.patch({ hiddenResultsId: this.resultsId() });
  }

  /** How it went is told even when the panel has been closed meanwhile. */
  private cast(write$: Observable<unknown>, votes: PollSubmission | ProxyVotes, message: string): void {
    const { object } = this.state();
    write$.subscribe({
      next: () => {
        this.toasts.success(message);
        // Compares references: once the panel has moved on, the votes must not be written into
        // another item.
        if (object !== this.state().object) return;
        // Puts the votes into the present item without waiting for the server. The known group
        // stays in the state, so the load that follows reads only the polls again.
        this.patch({ item: this.select((item) => withVotes(item, votes)), hiddenResultsId: undefined });
        this.loads.next();
      },
      error: (error: unknown) => {
        this.toasts.failure(error);
        // They may have voted on another device.
        if (object === this.state().object) this.loads.next();
      },
    });
  }

  private isConcernedBy({ resource, change, record }: RealtimeChange<{ id: number }>): boolean {
    const poll = this.pollItem()?.poll;
    const { livePollGroupId, livePollGroup } = this.state();
    // Ids are compared within their own resource only. Each name passed to `getChanges` needs an
    // entry here, or the lookup below fails on undefined.
    const followedIds: Record<string, (number | undefined)[]> = {
      livepollgroup: [livePollGroupId],
      // The live poll is announced by this name too.
      pollgroup: [livePollGroupId, livePollGroup?.pollgroups?.[0]],
      poll: [change === 'delete' ? poll?.id : undefined],
      choicepoll: [poll?.choicepoll?.id],
      ratingpoll: [poll?.ratingpoll?.id],
      pollintermission: [this.pollIntermission()?.id],
    };
    // The lists contain undefined for whatever isn't on air, so a record without an id would
    // otherwise match them.
    return record.id !== undefined && followedIds[resource].includes(record.id);
  }

  private follow(news: RealtimeChange<{ id: number }> | MissedChanges): void {
    // Anything may have changed, so the group is read again too, but without the loading state.
    if (news === 'missed') return this.refresh({ livePollGroup: undefined });
    if (!this.isConcernedBy(news)) return;
    const { resource, change, record } = news;
    if (resource === 'poll') {
      // Needs no request: the poll group is taken out of the item and the rest of it stays.
      this.patch({ item: this.select((item) => ({ ...item, pollGroup: undefined })) });
    } else if (resource === 'pollgroup') {
      this.refresh({ livePollGroup: undefined, loading: true });
    } else if (resource !== 'livepollgroup') {
      // The group itself is unchanged and stays known, so only its polls are read again.
      this.refresh({ loading: true });
    } else if (change === 'delete') {
      this.state.set({ object: {} });
      // With the id gone, the new load is empty. It is needed to cancel a running one, which could
      // still bring back the deleted item; a refresh would only wait behind it.
      this.loads.next();
    } else {
      // A message with the whole record spares everybody in the room from asking for it at the same moment.
      const livePollGroup = 'pollgroups' in record ? (record as LivePollGroup) : undefined;
      this.refresh({ livePollGroup, loading: true });
    }
  }

  private refresh(changes: Partial<LivePollPanelState>): void {
    // Must come before the signal to refresh, which may call `load` at once.
    this.patch(changes);
    this.refreshes.next();
  }

  private load(): Observable<unknown> {
    // Read when the load starts, not when it was asked for, so one load serves all the messages
    // that came during the pause.
    const { livePollGroupId, livePollGroup: known, object } = this.state();
    if (livePollGroupId === undefined) return EMPTY;
    return this.forOpenApp((appName) =>
      (known ? of(known) : this.api.getLivePollGroup(appName, livePollGroupId)).pipe(
        // A message may have brought a newer one.
        map((livePollGroup) => this.state().livePollGroup ?? livePollGroup),
        tap((livePollGroup) => this.patch({ livePollGroup })),
        switchMap((livePollGroup) =>
          livePollGroup.object_id
            ? this.livePolls.fetchLivePolls(appName, livePollGroup, object, this.item())
            : of({ livePollGroup, proxyResponses: [] }),
        ),
      ),
    ).pipe(
      tapResponse({
        next: (item) => {
          // Ends loading and clears an earlier failure in the same step as the item appears.
          this.patch({ item, loading: false, failure: undefined });
          this.resultLoads.next();
        },
        error: () => {
          // A group in the state means that reading its polls failed; without one, the group
          // itself could not be read. The item shown before is kept.
          const failure = this.state().livePollGroup
            ? 'LIVE_POLL_ERROR_LIVE_POLLS'
            : 'LIVE_POLL_ERROR_POLL_GROUPS';
          this.patch({ loading: false, failure });
        },
      }),
    );
  }

  private fetchLivePollResults(): Observable<unknown> {
    // Taken before the request, so the answer is filed under the poll it was asked for, even if
    // another is on air by then.
    const pollId = this.resultsId();
    if (!pollId) return EMPTY;
    return this.forOpenApp((appName) => this.api.getPollResults(appName, pollId)).pipe(
      tap((pollResults) => this.patch({ results: { pollId, pollResults } })),
      catchError(() => EMPTY),
    );
  }

  private select<T>(read: (item: LivePollGroupItem) => T): T | undefined {
    const item = this.item();
    return item && read(item);
  }

  private patch(changes: Partial<LivePollPanelState>): void {
    // A field given as undefined is cleared, while one left out keeps its value.
    this.state.update((state) => ({ ...state, ...changes }));
  }
}

/**
 * Choice results need both parts and go before a rating. A rating counts unless it is null or
 * undefined, so 0 is one. Without a type, `pollResults` stays undefined and nothing is shown.
 */
function getPollResultType({
  choice_result,
  choice_totals,
  rating_result,
}: PollResults): PollResultType | undefined {
  if (choice_result && choice_totals) return PollResultType.MultiChoice;
  return rating_result == null ? undefined : PollResultType.Rating;
}
