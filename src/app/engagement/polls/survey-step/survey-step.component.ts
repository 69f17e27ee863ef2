import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollIntermissionComponent } from '../poll-intermission/poll-intermission.component';
import { PollItemHelpers } from '../poll-item-helpers';
import { PollWriteKeys } from '../poll-write-keys';
import { PollResponseObject, PollSubmission, SurveyRun } from '../poll.models';
import { PollComponent } from '../poll/poll.component';
import { SurveyHeaderComponent } from '../survey-header/survey-header.component';
import { getOrderedItems, isPoll } from '../survey-run';

/** The question or intermission that somebody has reached in a survey. */
@Component({
  selector: 'ov-survey-step',
  imports: [PollComponent, PollIntermissionComponent, SurveyHeaderComponent],
  template: `
    @if (item(); as item) {
      @if (isPage() || items().length > 1) {
        <ov-survey-header [currentCount]="index() + 1" [totalCount]="items().length" />
      }
      @if (pollItem(); as pollItem) {
        <!-- Each question gets a form of its own. -->
        @for (id of [pollItem.poll.id]; track id) {
          <ov-poll
            [pollItem]="pollItem"
            [submitting]="submitting()"
            [showPreviousButton]="isPage() || index() > 0"
            [showNextButton]="canSkip()"
            (pollSubmit)="pollSubmit.emit($event)"
            (pollPrevious)="pollPrevious.emit()"
            (pollNext)="pollNext.emit()"
          />
        }
      } @else {
        <ov-poll-intermission [message]="item.title" (navButtonClick)="pollNext.emit()" />
      }
    }
  `,
  styles: `
    /* On a page the buttons stay where they are from question to question. */
    :host {
      display: flex;
      flex-direction: column;
      min-block-size: min(100%, 36rem);
    }

    ov-poll,
    ov-poll-intermission {
      flex: 1;
    }
  `,
})
export class SurveyStepComponent {
  private readonly writes = inject(RunningWritesService);

  readonly run = input.required<SurveyRun>();
  /** What the answers are about, if anything but the survey itself. */
  readonly object = input<PollResponseObject>();
  /** A survey on a page of its own always shows its progress, and has a way back from its first question. */
  readonly isPage = input(false);
  readonly pollSubmit = output<PollSubmission>();
  readonly pollPrevious = output<void>();
  readonly pollNext = output<void>();

  protected readonly items = computed(() => getOrderedItems(this.run().pollGroup));
  protected readonly index = computed(() => Math.min(this.run().currentIndex, this.items().length - 1));
  protected readonly item = computed(() => this.items().at(this.index()));
  protected readonly pollItem = computed(() => {
    const item = this.item();
    if (!isPoll(item)) return undefined;
    const response = this.run().pollResponses.find(({ poll }) => poll === item.id);
    return { ...PollItemHelpers.buildPollItem(item, response), object: this.object() };
  });
  /** Of any question: a double click on "Submit" answers the next one by nothing. */
  protected readonly submitting = computed(() =>
    this.items().some(({ id }) => this.writes.isRunning(PollWriteKeys.answer(id))),
  );
  protected readonly canSkip = computed(() => {
    const item = this.pollItem();
    return !!item && (!item.poll.required || PollItemHelpers.getStoredAnswer(item) !== undefined);
  });

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // "Submit" stands below a long question, and the next one begins above it.
    toObservable(this.index)
      .pipe(skip(1))
      .subscribe(() => host.firstElementChild?.scrollIntoView({ block: 'nearest' }));
  }
}
