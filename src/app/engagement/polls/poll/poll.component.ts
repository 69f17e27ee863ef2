import { booleanAttribute, Component, computed, input, linkedSignal, output, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PollTypeEnum } from '@core/api-model/poll.enums';
import { MultipleChoicePollComponent } from '../multiple-choice-poll/multiple-choice-poll.component';
import { PollControlsComponent } from '../poll-controls/poll-controls.component';
import { getStoredAnswer } from '../poll-item';
import { PollAnswer, PollItem, PollSubmission } from '../poll.models';
import { RatingPollComponent } from '../rating-poll/rating-poll.component';
import { TextPollComponent } from '../text-poll/text-poll.component';
import { getChoiceBlurb, isValidAnswer } from './answer-rules';

/** One question of any kind. It holds the answer while it is being made, and hands it to whoever sends it. */
@Component({
  selector: 'ov-poll',
  imports: [
    MultipleChoicePollComponent,
    PollControlsComponent,
    RatingPollComponent,
    TextPollComponent,
    TranslatePipe,
  ],
  templateUrl: './poll.component.html',
  styleUrl: './poll.component.scss',
  host: { role: 'group', '[attr.aria-label]': 'poll().title' },
})
export class PollComponent {
  readonly pollItem = input.required<PollItem>();
  readonly submitting = input(false);
  /** It takes no more answers. */
  readonly closed = input(false);
  /** An unanswered rating starts at its lowest value instead of none. */
  readonly startsAtMinimum = input(false, { transform: booleanAttribute });
  readonly showPreviousButton = input(false);
  readonly showNextButton = input(false);
  /** A translation key. */
  readonly submitButtonText = input('SUBMIT');
  readonly pollSubmit = output<PollSubmission>();
  readonly pollPrevious = output<void>();
  readonly pollNext = output<void>();

  protected readonly PollType = PollTypeEnum;
  protected readonly poll = computed(() => this.pollItem().poll);
  private readonly storedAnswer = computed(() => getStoredAnswer(this.pollItem()));

  /** Reloads bring equal records all the time. Only another question or stored answer replaces what was begun. */
  private readonly origin = computed(() => JSON.stringify([this.poll().id, this.storedAnswer()]));
  protected readonly draft = linkedSignal({
    source: this.origin,
    computation: () => untracked(() => this.getInitialValue()),
  });

  /** Without choices that the organiser has taken away meanwhile, and with the others in their order. */
  protected readonly selected = computed(() => {
    const draft = this.draft();
    const ids = this.pollItem().choicePollChoices.map(({ id }) => id);
    return Array.isArray(draft) ? ids.filter((id) => draft.includes(id)) : [];
  });
  protected readonly text = computed(() => String(this.draft() ?? ''));
  protected readonly rating = computed(() => (this.draft() === undefined ? undefined : Number(this.draft())));
  private readonly answer = computed(() => (this.poll().choicepoll ? this.selected() : this.draft()));

  /** Texts can always be sent again. */
  protected readonly isAnswered = computed(() => {
    const { single_response_only, poll_type } = this.poll();
    return single_response_only && poll_type !== PollTypeEnum.Text && this.storedAnswer() !== undefined;
  });
  protected readonly isLocked = computed(() => this.isAnswered() || this.submitting() || this.closed());
  protected readonly canSubmit = computed(
    () => !this.isAnswered() && isValidAnswer(this.poll(), this.answer()),
  );
  protected readonly blurb = computed(() => {
    if (this.isAnswered()) return 'SURVEYS_BLURB_ANSWERED';
    const { choicepoll } = this.poll();
    return choicepoll && getChoiceBlurb(choicepoll);
  });

  protected submit(): void {
    const submissionValue = this.answer();
    if (submissionValue !== undefined) this.pollSubmit.emit({ pollId: this.poll().id, submissionValue });
  }

  private getInitialValue(): PollAnswer | undefined {
    return this.storedAnswer() ?? (this.startsAtMinimum() ? this.poll().ratingpoll?.min_rating : undefined);
  }
}
