/*
 * Loads one survey together with the responses given so far, keeps both in a signal as a run, and
 * changes that run when somebody answers, skips or goes back. Call initialise before anything
 * else, because it sets the place that updateRun writes to. Later changes pass through updateRun,
 * which replaces the run and notes the reached index in a draft place, from which the next load
 * takes its starting point.
 */
import { computed, inject, Injectable, signal, WritableSignal } from '@angular/core';
import { catchError, EMPTY, forkJoin } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { inBackground } from '@core/rest/background-request';
import { injectForOpenApp } from '@core/store/app-request';
import { DraftPlace, DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollAnswersService } from '../poll-answers.service';
import { PollWriteKeys } from '../poll-write-keys';
import { PollSubmission, SurveyRun } from '../poll.models';
import { getOrderedItems, isComplete, step, submitComplete } from '../survey-run';
import { SurveysApiService } from '../surveys-api.service';

interface SurveyState {
  run?: SurveyRun;
  hasFailed?: boolean;
}

/** The survey of one `ov-survey`. */
@Injectable()
export class SurveyStoreService {
  private readonly api = inject(SurveysApiService);
  private readonly answers = inject(PollAnswersService);
  private readonly drafts = inject(DraftsService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  private readonly state = signal<SurveyState>({});
  /** Of the question that somebody has reached, until the survey is complete. */
  private place!: WritableSignal<number | undefined>;

  readonly run = computed(() => this.state().run);
  readonly hasFailed = computed(() => !!this.state().hasFailed);
  readonly isEmpty = computed(() => this.is(({ pollGroup }) => !getOrderedItems(pollGroup).length));
  readonly isComplete = computed(() => this.is(isComplete));

  initialise(pollGroupId: number): void {
    this.place = this.drafts.get(`survey-${pollGroupId}`, () => new DraftPlace<number>()).value;
    // Clears an earlier run and an earlier failure, so that neither shows while the new survey
    // loads.
    this.state.set({});
    // The run is set only once both requests have answered. If either fails, the whole load counts
    // as failed.
    this.forOpenApp((appName) =>
      forkJoin({
        pollGroup: this.api.getPollGroupDetail(appName, pollGroupId, inBackground()),
        pollResponses: this.api.getPollResponses(appName),
      }),
    ).subscribe({
      // With no stored place the run starts at index 0. A stored index is taken as it is, even if
      // the survey has become shorter, and SurveyStepComponent caps it at the last item.
      next: (loaded) => this.state.set({ run: { ...loaded, currentIndex: this.place() ?? 0 } }),
      error: () => this.state.set({ hasFailed: true }),
    });
  }

  nextPollItem(): void {
    this.updateRun((run) => step(run, 1));
  }

  prevPollItem(): void {
    this.updateRun((run) => step(run, -1));
  }

  /** A failure is told even when the survey has been closed meanwhile. */
  submitPollItem(submission: PollSubmission): void {
    const submit$ = this.forOpenApp((appName) => this.answers.submit(appName, submission));
    // SurveyStepComponent looks for the same key to tell whether an answer is being sent.
    this.writes.once(PollWriteKeys.answer(submission.pollId), submit$).subscribe({
      // The run moves on only after the answer has been accepted, so a failure leaves the person
      // at the same question.
      next: () => this.updateRun((run) => submitComplete(run, submission)),
      error: (error: unknown) => {
        this.toasts.failure(error);
        this.rereadResponses();
      },
    });
  }

  /** Who is refused may have answered on another device. */
  private rereadResponses(): void {
    // Only the responses are replaced, not the index. A failure here ends silently, as the toast
    // for the refused answer has been shown already.
    this.forOpenApp((appName) => this.api.getPollResponses(appName))
      .pipe(catchError(() => EMPTY))
      .subscribe((pollResponses) => this.updateRun((run) => ({ ...run, pollResponses })));
  }

  /**
   * Without a run, while loading or after a failure, the result is false, so a survey is then
   * neither empty nor complete.
   */
  private is(test: (run: SurveyRun) => boolean): boolean {
    const run = this.run();
    return !!run && test(run);
  }

  private updateRun(change: (run: SurveyRun) => SurveyRun): void {
    const run = this.run();
    if (!run) return;
    const changed = change(run);
    this.state.set({ run: changed });
    // A complete survey forgets its place, so opening it again starts from index 0.
    this.place.set(isComplete(changed) ? undefined : changed.currentIndex);
  }
}
