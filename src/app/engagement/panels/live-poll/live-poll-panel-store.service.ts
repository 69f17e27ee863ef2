/*
 * Holds the state of one live poll panel in a single signal, from which the public signals are
 * computed. Three kinds of trigger run in one subscription made by the constructor: loads of the
 * live poll, fetches of its results and realtime changes. A load writes the item and then asks for
 * the results, while votes are written apart from this and end in another load. The ids come in
 * through initialise, which has to be called before anything can be loaded.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { tapResponse } from '@ngrx/operators';
import { catchError, EMPTY, interval, merge, Observable, of, Subject, switchMap, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { MissedChanges, RealtimeChange } from '@core/realtime/realtime.models';
import { injectForOpenApp } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { refreshMap } from '@core/store/stream-operators';
import {
  areAllResponsesCast,
  getLiveIntermission,
  getLivePollItem,
  withVotes,
} from '@engagement/polls/live-poll-group-item';
import { LivePollingApiService } from '@engagement/polls/live-polling-api.service';
import { LivePollingSurveysApiService } from '@engagement/polls/live-polling-surveys-api.service';
import { LivePollsService } from '@engagement/polls/live-polls.service';
import { PollAnswersService } from '@engagement/polls/poll-answers.service';
import { PollWriteKeys } from '@engagement/polls/poll-write-keys';
import {
  LivePollGroup,
  LivePollGroupItem,
  PollResponseObject,
  PollResults,
  PollResultType,
  PollSubmission,
  ProxyVotes,
} from '@engagement/polls/poll.models';

/**
 * The pause between two fetches of the results while they are being followed.
 */
const RESULTS_REFRESH_MS = 5000;

interface LivePollPanelState {
  /**
   * Missing until the first load succeeds, and again once the live poll has been deleted.
   */
  item?: LivePollGroupItem;
  isLoading: boolean;
  /** The key of what to say about the last load. */
  failure?: string;
  /**
   * The poll's id is kept with its results, so that they are not taken for those of the next poll.
   */
  results?: { pollId: number; pollResults: PollResults };
  /** The poll from whose results somebody went back to the question. */
  hiddenResultsId?: number;
}

/** The live poll of one panel: what is on air, somebody's votes and the results. */
@Injectable()
export class LivePollPanelStoreService {
  private readonly api = inject(LivePollingApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly answers = inject(PollAnswersService);
  private readonly livePolls = inject(LivePollsService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  private livePollGroupId!: number;
  private object!: PollResponseObject;

  private readonly state = signal<LivePollPanelState>({ isLoading: true });
  /** With the live poll, where a message has brought it: then nobody in the room has to ask for it. */
  private readonly loads = new Subject<LivePollGroup | undefined>();
  private readonly resultLoads = new Subject<void>();

  readonly item = computed(() => this.state().item);
  readonly isLoading = computed(() => this.state().isLoading);
  readonly failure = computed(() => this.state().failure);
  readonly pollItem = computed(() => this.select(getLivePollItem));
  readonly pollIntermission = computed(() => this.select(getLiveIntermission));
  /**
   * False while there is no item, since select then gives undefined.
   */
  readonly isClosed = computed(() => !!this.select(({ livePollGroup }) => !livePollGroup.can_answer));

  /** The poll on air, once its results may be seen. */
  private readonly resultsId = computed(() =>
    this.select((item) => item.livePollGroup.show_frontend_results && areAllResponsesCast(item))
      ? this.pollItem()?.poll.id
      : undefined,
  );
  /**
   * Results count only for the poll they were fetched for: those of poll 7 vanish as soon as the
   * id to show is 8 or undefined. Results without a recognisable type are treated as none.
   */
  readonly pollResults = computed(() => {
    const { results } = this.state();
    const pollResults = results?.pollId === this.resultsId() ? results?.pollResults : undefined;
    const resultType = pollResults && getPollResultType(pollResults);
    return resultType === undefined ? undefined : { ...pollResults, resultType };
  });
  /**
   * Also true when there are no results to see and none were hidden, as both ids are then
   * undefined. Whoever reads this must therefore check for results or their id as well, as the two
   * signals below do.
   */
  private readonly areResultsHidden = computed(() => this.state().hiddenResultsId === this.resultsId());
  readonly canShowResults = computed(() => !!this.pollResults() && !this.areResultsHidden());

  /** Also while the first of them are still missing, so that a failed request is made up for. */
  private readonly followsResults = computed(
    () =>
      !!this.resultsId() && !this.pollItem()?.poll.textpoll && !this.areResultsHidden() && !this.isClosed(),
  );

  constructor() {
    // The interval first fires after a full pause, so the first results come from resultLoads.
    // Switching to EMPTY stops the ticking when results are hidden, closed or no longer allowed.
    const ticks$ = toObservable(this.followsResults).pipe(
      switchMap((follows) => (follows ? interval(RESULTS_REFRESH_MS) : EMPTY)),
    );
    // A Subject repeats nothing to late listeners, so this subscription must exist before
    // initialise asks for the first load. An error that got through would end all three branches
    // at once, which is why load and fetchLivePollResults deal with theirs inside.
    merge(
      this.loads.pipe(refreshMap((livePollGroup) => this.load(livePollGroup))),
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
    // Both fields must be set before the reload, which reads them for its requests.
    this.livePollGroupId = livePollGroupId;
    this.object = object;
    this.reload();
  }

  /**
   * Shows the loading state, unlike a bare loads.next, which refreshes behind what is already on
   * screen. A live poll passed in spares the request for it.
   */
  reload(livePollGroup?: LivePollGroup): void {
    this.patch({ isLoading: true });
    this.loads.next(livePollGroup);
  }

  /**
   * The same answer goes to the API and to cast, which enters it in the item once the write has
   * succeeded.
   */
  submitPollResponse(answer: PollSubmission): void {
    const submit$ = this.forOpenApp((appName) => this.answers.submit(appName, answer));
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

  /**
   * Asks for results at once instead of waiting for the next tick. Text polls and closed ones have
   * no ticks at all.
   */
  showResults(): void {
    this.patch({ hiddenResultsId: undefined });
    this.resultLoads.next();
  }

  /**
   * Keeps the poll's id and not a mere flag: going back from the results of poll 7 doesn't hide
   * those of poll 8.
   */
  hideResults(): void {
    this.patch({ hiddenResultsId: this.resultsId() });
  }

  /** How it went is told even when the panel has been closed meanwhile. */
  private cast(write$: Observable<unknown>, votes: PollSubmission | ProxyVotes, message: string): void {
    write$.subscribe({
      next: () => {
        this.toasts.success(message, { id: message });
        // The votes are entered without waiting for the load, which can already complete the
        // responses and so permit the results. Clearing the hidden id lets them appear even if
        // somebody had gone back to the question before.
        this.patch({ item: this.select((item) => withVotes(item, votes)), hiddenResultsId: undefined });
        // Once the panel is destroyed nobody listens to loads, and this does nothing.
        this.loads.next(undefined);
      },
      error: (error: unknown) => {
        this.toasts.failure(error);
        // They may have voted on another device.
        this.loads.next(undefined);
      },
    });
  }

  private follow(news: RealtimeChange<{ id: number }> | MissedChanges): void {
    // It is unknown what has changed, so everything is asked for again, with the old item left in
    // view.
    if (news === 'missed') return this.loads.next(undefined);
    if (!this.isConcernedBy(news)) return;
    const { resource, change, record } = news;
    if (resource === 'poll') {
      // A poll gets this far only when it was deleted. Dropping the group takes it off the panel
      // without a request.
      this.patch({ item: this.select((item) => ({ ...item, pollGroup: undefined })) });
    } else if (resource !== 'livepollgroup') {
      // These records are only parts of what is shown, so the live poll is loaded anew.
      this.reload();
    } else if (change === 'delete') {
      // Replaces the whole state and doesn't patch it, so that item, results and failure all go.
      this.state.set({ isLoading: false });
    } else {
      this.reload(record as LivePollGroup);
    }
  }

  /**
   * Compares the record's id with the one on show for that resource; an id that is not there is
   * undefined and matches nothing. Each resource that the constructor subscribes to needs an entry
   * here, or the lookup finds no list.
   */
  private isConcernedBy({ resource, change, record }: RealtimeChange<{ id: number }>): boolean {
    const poll = this.pollItem()?.poll;
    const followedIds: Record<string, (number | undefined)[]> = {
      livepollgroup: [this.livePollGroupId],
      // The live poll is announced by this name too.
      pollgroup: [this.livePollGroupId, this.item()?.livePollGroup.pollgroups?.[0]],
      poll: [change === 'delete' ? poll?.id : undefined],
      choicepoll: [poll?.choicepoll?.id],
      ratingpoll: [poll?.ratingpoll?.id],
      pollintermission: [this.pollIntermission()?.id],
    };
    return followedIds[resource].includes(record.id);
  }

  /**
   * Starts from the live poll that came with a message, or else requests it. Polls are fetched
   * only if it has an object_id; otherwise the item consists of the live poll alone, with no proxy
   * responses.
   */
  private load(known: LivePollGroup | undefined): Observable<unknown> {
    return this.forOpenApp((appName) =>
      (known ? of(known) : this.api.getLivePollGroup(appName, this.livePollGroupId)).pipe(
        switchMap((livePollGroup) =>
          livePollGroup.object_id
            ? this.livePolls.fetchLivePolls(appName, livePollGroup, this.object, this.item())
            : of({ livePollGroup, proxyResponses: [] }),
        ),
      ),
    ).pipe(
      tapResponse({
        next: (item) => {
          this.patch({ item, isLoading: false, failure: undefined });
          // Comes after the patch, because the fetch takes the poll's id from the new item.
          this.resultLoads.next();
        },
        error: () => {
          // An item from an earlier load stays in the state, and the message depends on whether
          // there is one.
          const failure = this.item() ? 'LIVE_POLL_ERROR_LIVE_POLLS' : 'LIVE_POLL_ERROR_POLL_GROUPS';
          this.patch({ isLoading: false, failure });
        },
      }),
    );
  }

  private fetchLivePollResults(): Observable<unknown> {
    // Read before the request, so that an answer arriving after a change of poll is still filed
    // under the poll it belongs to. A failed fetch leaves the earlier results in place.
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

  /**
   * A shallow merge: a key given as undefined is cleared, a key left out keeps its value.
   */
  private patch(changes: Partial<LivePollPanelState>): void {
    this.state.update((state) => ({ ...state, ...changes }));
  }
}

function getPollResultType({
  choice_result,
  choice_totals,
  rating_result,
}: PollResults): PollResultType | undefined {
  if (choice_result && choice_totals) return PollResultType.MultiChoice;
  // The loose comparison rules out null and undefined only, so an average of 0 is still a rating
  // result.
  return rating_result == null ? undefined : PollResultType.Rating;
}
