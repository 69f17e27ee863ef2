/*
 * Combines one board, its paged questions and the votes of the user. `initialise` has to run
 * before anything else, as it provides the board's id and the place for the open answer box.
 * Reading then goes two ways: `fetchQanda` loads board and votes together, while the base class
 * pages through the questions. Writes go through the panel request, which tells failures in a
 * toast, and realtime news either patches an answer into the loaded questions or has board or
 * pages read again.
 */
import { computed, inject, Injectable, signal, WritableSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { tapResponse } from '@ngrx/operators';
import { catchError, EMPTY, filter, forkJoin, merge, Observable, switchMap, takeUntil, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeChange } from '@core/realtime/realtime.models';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectForOpenApp } from '@core/store/app-request';
import { DraftPlace, DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { refreshMap } from '@core/store/stream-operators';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { CursorPaginationStore } from '@ui/lists/cursor-pagination.store';
import { CursorPage, CursorQuery } from '@ui/lists/list.models';
import { injectPanelRequest } from '../panel-request';
import { QandaPanelApiService } from './qanda-panel-api.service';
import { QandaPanelRealtimeService } from './qanda-panel-realtime.service';
import { QandaAnswer, QandaIdentity, QandaQuestion, QandaSession, QandaVote } from './qanda-panel.models';

interface QandaPanelState {
  qandaId: number;
}

/**
 * Shared by voting and withdrawing, so that `isVoting` covers both and the two are registered as
 * one write.
 */
const voteKey = (questionId: number) => `qanda-vote-${questionId}`;

/** The subject of the box in which a question is answered. */
export const answerTo = (questionId: number): string => `qanda-answer-${questionId}`;

/** One board with its questions and the user's votes, for as long as its panel is open. */
@Injectable()
export class QandaPanelStoreService extends CursorPaginationStore<QandaQuestion, QandaPanelState> {
  private readonly api = inject(QandaPanelApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly boxes = inject(MessageBoxesService);
  private readonly drafts = inject(DraftsService);
  /**
   * For reads, whose errors are handled here; `request` has already turned an error into a toast
   * and an empty end.
   */
  private readonly forOpenApp = injectForOpenApp();
  private readonly realtime = inject(QandaPanelRealtimeService);
  private readonly request = injectPanelRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Undefined until the token is known, and then it matches no vote or question.
   */
  private readonly anonymousToken = toSignal(this.authentication.getAnonymousToken());
  /**
   * Not limited to this board or to one identity; `getOwnVotes` picks out what counts.
   */
  private readonly qandaVotes = signal<QandaVote[]>([]);

  readonly loggedInUser = toSignal(this.authentication.getAuthenticatedPerson());
  /**
   * A synchronous view of the loaded questions, needed to look one up when news arrives.
   */
  readonly questions = toSignal(this.items$, { initialValue: [] });
  /** There once the votes are known as well. */
  readonly qanda = signal<QandaSession | undefined>(undefined);
  readonly hasQandaFailed = signal(false);
  /** Outlasts the panel, as the answer does. */
  replyingQuestionId!: WritableSignal<number | undefined>;
  readonly expandedQuestionIds = signal<readonly number[]>([]);

  readonly canReplyToQuestions = computed(() => {
    const [qanda, person] = [this.qanda(), this.loggedInUser()];
    // Needs a loaded board that accepts answers and a signed-in person.
    if (!qanda?.answers_enabled || !person) return false;
    // An empty or missing list admits everybody signed in. With 3 and 8 on it, person 5 may not
    // answer.
    return !qanda.allowed_to_answer?.length || qanda.allowed_to_answer.includes(person.id);
  });

  /** Reads the board and the votes; again after a failure. */
  readonly fetchQanda = this.effect<void>((attempt$) =>
    attempt$.pipe(
      tap(() => this.hasQandaFailed.set(false)),
      switchMap(() =>
        this.forOpenApp((appName) =>
          forkJoin([
            this.api.getQanda(appName, this.get().qandaId),
            this.api.getQandaVotes(appName, this.anonymousToken()),
          ]),
        ).pipe(
          tapResponse({
            next: ([qanda, votes]) => {
              // Set before the board, so that whoever waits for the board finds the votes in
              // place.
              this.qandaVotes.set(votes);
              this.qanda.set(qanda);
            },
            // `forkJoin` fails as a whole: if either read fails, neither result is used.
            error: () => this.hasQandaFailed.set(true),
          }),
        ),
      ),
    ),
  );

  initialise(qandaId: number): void {
    // Kept by board in the drafts service, so a reopened panel gets the same signal back.
    this.replyingQuestionId = this.drafts.get(`qanda-reply-${qandaId}`, () => new DraftPlace<number>()).value;
    // Puts the board's id into the state, from which `fetchQanda` reads it; the order of these two
    // matters.
    this.initialisePagination({}, { qandaId });
    this.fetchQanda();
    // One subscription carries all three listeners and ends them together with the store.
    merge(
      this.listenForQandaSessionUpdates(qandaId),
      this.listenForNewQuestions(qandaId),
      this.listenForNewQuestionAnswers(),
    )
      .pipe(takeUntil(this.destroy$))
      .subscribe();
  }

  /** What was asked on this device before signing in is the user's too. */
  isUsersQuestion({ asked_by, anonymous_id }: QandaQuestion): boolean {
    return this.isUser(asked_by, anonymous_id);
  }

  hasVoted(questionId: number): boolean {
    // There may be two, one by the device and one by the person.
    return this.getOwnVotes(questionId).length > 0;
  }

  isVoting(questionId: number): boolean {
    return this.writes.isRunning(voteKey(questionId));
  }

  /** Of the box in which questions to this board are written. */
  getQuestionSubject(): string {
    return `qanda-question-${this.get().qandaId}`;
  }

  submitQuestion(): void {
    // Board and asker are fixed at the call, whatever changes before the request is sent.
    const { qandaId } = this.get();
    const asker = this.getIdentity();
    this.request((appName) =>
      this.boxes.send(this.getQuestionSubject(), ({ text }) =>
        this.api.submitQuestion(appName, qandaId, text, asker),
      ),
    ).subscribe(() => {
      // The response isn't used for the list; the new question comes with the reread pages.
      this.refreshPages();
      this.toasts.success('QANDA_SUBMITTING_QUESTION_SUCCESS');
    });
  }

  /** The count follows when the server announces it. */
  submitQuestionVote(questionId: number): void {
    // The error is tapped inside the request, because `request` swallows it and nothing outside
    // would hear of it.
    const vote$ = this.request((appName) =>
      this.api
        .submitVote(appName, this.get().qandaId, questionId, this.getIdentity())
        .pipe(tap({ error: () => this.rereadVotes() })),
    );
    // The vote is added only once the server has returned it, so a refusal leaves nothing to undo.
    this.writes
      .once(voteKey(questionId), vote$)
      .subscribe((vote) => this.qandaVotes.update((votes) => [...votes, vote]));
  }

  /** A vote is withdrawn by whoever cast it: the device, if that was before signing in. */
  submitQuestionUnVote(questionId: number): void {
    // One withdrawal for each own vote. Who voted on the device and again as person 5 sends two,
    // and both run under one key. Each vote leaves the list on its own success, so one failure
    // doesn't hold back the other.
    const withdrawals = this.getOwnVotes(questionId).map((vote) => {
      // A vote with a person goes back in that person's name, any other with the device's token.
      const voter = vote.person ? { person: vote.person } : { anonymous_id: this.anonymousToken() };
      return this.request((appName) =>
        this.api
          .submitUnVote(appName, this.get().qandaId, questionId, voter)
          .pipe(tap({ error: () => this.rereadVotes() })),
      ).pipe(tap(() => this.qandaVotes.update((votes) => votes.filter((held) => held !== vote))));
    });
    this.writes.once(voteKey(questionId), merge(...withdrawals)).subscribe();
  }

  submitQuestionAnswer(questionId: number): void {
    const { qandaId } = this.get();
    // Fetched before sending, so that the same box can be asked afterwards whether something new
    // has been written.
    const box = this.boxes.getBox(answerTo(questionId));
    this.request((appName) =>
      this.boxes.send(answerTo(questionId), ({ text }) =>
        this.api.submitAnswer(appName, qandaId, questionId, text),
      ),
    ).subscribe((answer) => {
      // Adds the answer without waiting for the realtime notice, which is then dropped as a
      // duplicate.
      this.pushQandaAnswer(answer);
      this.setQuestionExpanded(questionId, true);
      // Who is writing a further answer goes on.
      if (!box.isUnsent()) this.replyingQuestionId.update((id) => (id === questionId ? undefined : id));
    });
  }

  /** Only one answer box is open at a time. */
  toggleReplying(questionId: number): void {
    // With 4 open, toggling 7 switches to 7; toggling 7 again closes it.
    this.replyingQuestionId.update((id) => (id === questionId ? undefined : questionId));
    // Opening the box also expands the answers; closing it leaves them as they are.
    if (this.replyingQuestionId()) this.setQuestionExpanded(questionId, true);
  }

  setQuestionExpanded(questionId: number, isExpanded: boolean): void {
    // Taking the id out first keeps it from being listed twice when it is expanded again.
    const others = this.expandedQuestionIds().filter((id) => id !== questionId);
    this.expandedQuestionIds.set(isExpanded ? [...others, questionId] : others);
  }

  /**
   * Supplies the pages to the base class. Errors are not caught here but left to the pagination.
   */
  protected fetchPaginationResource({ cursor }: CursorQuery): Observable<CursorPage<QandaQuestion>> {
    return this.forOpenApp((appName) => this.api.getQandaQuestions(appName, this.get().qandaId, cursor));
  }

  /** Who is refused may have voted on another device, or by an attempt whose answer was lost. */
  private rereadVotes(): void {
    // Replaces the whole list, so it also corrects votes that were cast elsewhere. If the retries
    // end in an error, the present list stays.
    this.forOpenApp((appName) => this.api.getQandaVotes(appName, this.anonymousToken()))
      .pipe(
        retryUntilAnswered(),
        catchError(() => EMPTY),
        takeUntil(this.destroy$),
      )
      .subscribe((votes) => this.qandaVotes.set(votes));
  }

  private listenForQandaSessionUpdates(qandaId: number): Observable<unknown> {
    // The news only prompts a new read; its content isn't used. It is ignored before the first
    // load, and a failed read is caught inside so that the listener lives on.
    return this.realtime.getSessionUpdateStream(qandaId).pipe(
      filter(() => !!this.qanda()),
      refreshMap(() =>
        this.forOpenApp((appName) => this.api.getQanda(appName, qandaId)).pipe(catchError(() => EMPTY)),
      ),
      tap((qanda) => {
        // Questions that were kept back are revealed without a message of their own.
        if (qanda.display_on_mobile !== this.qanda()?.display_on_mobile) this.refreshPages();
        // Last, because the comparison above needs the previous board.
        this.qanda.set(qanda);
      }),
    );
  }

  private listenForNewQuestions(qandaId: number): Observable<unknown> {
    return this.realtime.getQuestionUpdateStream(qandaId).pipe(
      filter((news) => news === 'missed' || this.changesList(news)),
      tap(() => this.refreshPages()),
    );
  }

  private listenForNewQuestionAnswers(): Observable<unknown> {
    return this.realtime.getQuestionAnswerStream().pipe(tap((answer) => this.pushQandaAnswer(answer)));
  }

  private changesList({ change, record }: RealtimeChange<QandaQuestion>): boolean {
    // A deletion matters only if the question is among those loaded; any other change may add or
    // alter one.
    return change !== 'delete' || this.questions().some(({ id }) => id === record.id);
  }

  /** The user's own answer comes twice: from the request and from the connection. */
  private pushQandaAnswer(answer: QandaAnswer): void {
    // Answers arrive for every board, so one whose question isn't loaded here is dropped.
    const question = this.questions().find(({ id }) => id === answer.question);
    if (!question || question.answers.some(({ id }) => id === answer.id)) return;
    this.patchItem({
      // Compared by reference: the very object found above is the one that gets the longer list.
      find: (held) => held === question,
      newItem: { answers: [...question.answers, answer] },
    });
    // The pages that are on their way may have been read without it.
    if (this.get().isLoading) this.refreshPages();
  }

  private getOwnVotes(questionId: number): QandaVote[] {
    // Goes by the identity of now, so signing in or out changes the result without a new read.
    return this.qandaVotes().filter(
      (vote) => vote.question === questionId && this.isUser(vote.person, vote.anonymous_id),
    );
  }

  private isUser(person: number | null, anonymousId: string | null): boolean {
    // Either identity suffices. The checks for presence keep a missing id from matching a missing
    // user or token.
    return (
      (!!person && person === this.loggedInUser()?.id) ||
      (!!anonymousId && anonymousId === this.anonymousToken())
    );
  }

  private getIdentity(): QandaIdentity {
    const person = this.loggedInUser();
    // Signed in, only the person is named and the token is left out; otherwise the token stands
    // for the device.
    return person ? { person: person.id } : { anonymous_id: this.anonymousToken() };
  }
}
