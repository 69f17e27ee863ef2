import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PollTypeEnum } from '@core/api-model/poll.enums';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { DraftsService } from '@core/store/drafts.service';
import { getAnswerDraft } from '../answer-draft';
import { MultipleChoicePollComponent } from '../multiple-choice-poll/multiple-choice-poll.component';
import { PollControlsComponent } from '../poll-controls/poll-controls.component';
import { PollItemHelpers } from '../poll-item-helpers';
import { PollAnswer, PollItem, PollSubmission } from '../poll.models';
import { RatingPollComponent } from '../rating-poll/rating-poll.component';
import { TextPollComponent } from '../text-poll/text-poll.component';
import { getChoiceBlurb, isValidAnswer } from './answer-rules';

/** One question of any kind. It hands the answer to whoever sends it. */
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
  // The button that steps on goes with its question: the keyboard and screen readers go on at the top of the next one.
  host: {
    role: 'group',
    '[attr.aria-label]': 'isLive() && hasFocus() ? null : name()',
    cdkFocusInitial: '',
    '(focus)': 'hasFocus.set(true)',
    '(blur)': 'hasFocus.set(false)',
  },
})
export class PollComponent {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly drafts = inject(DraftsService);
  private readonly translate = inject(TranslateService);

  readonly pollItem = input.required<PollItem>();
  readonly submitting = input(false);
  /** It takes no more answers. */
  readonly closed = input(false);
  /** It comes by itself, so it is announced. The focus that is led here doesn't say it again. */
  readonly isLive = input(false, { transform: booleanAttribute });
  /** An unanswered rating starts at its lowest value instead of none. */
  readonly startsAtMinimum = input(false, { transform: booleanAttribute });
  /** The answer is given for somebody else, and ends with this form. */
  readonly isProxy = input(false, { transform: booleanAttribute });
  readonly showPreviousButton = input(false);
  readonly showNextButton = input(false);
  /** A translation key. */
  readonly submitButtonText = input('SUBMIT');
  readonly pollSubmit = output<PollSubmission>();
  readonly pollPrevious = output<void>();
  readonly pollNext = output<void>();

  protected readonly hasFocus = signal(false);
  protected readonly PollType = PollTypeEnum;
  protected readonly poll = computed(() => this.pollItem().poll);
  private readonly storedAnswer = computed(() => PollItemHelpers.getStoredAnswer(this.pollItem()));

  private readonly initialAnswer = computed(
    () => this.storedAnswer() ?? (this.startsAtMinimum() ? this.poll().ratingpoll?.min_rating : undefined),
  );
  private readonly proxyDraft = signal<PollAnswer | undefined>(undefined);
  private readonly draft = computed(() =>
    this.isProxy() ? this.proxyDraft : getAnswerDraft(this.drafts, this.poll().id, this.pollItem().object),
  );
  private readonly current = computed(
    () => (this.isAnswered() ? undefined : this.draft()()) ?? this.initialAnswer(),
  );

  /** Without choices that the organiser has taken away meanwhile, and with the others in their order. */
  protected readonly selected = computed(() => {
    const current = this.current();
    const ids = this.pollItem().choicePollChoices.map(({ id }) => id);
    return Array.isArray(current) ? ids.filter((id) => current.includes(id)) : [];
  });
  protected readonly text = computed(() => String(this.current() ?? ''));
  protected readonly rating = computed(() =>
    this.current() === undefined ? undefined : Number(this.current()),
  );
  private readonly answer = computed(() => (this.poll().choicepoll ? this.selected() : this.current()));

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

  protected readonly blurbParams = computed(() => {
    const choicePoll = this.poll().choicepoll;
    return { min: choicePoll?.min_choices, max: choicePoll?.max_choices };
  });
  protected readonly name = computed(() => {
    const blurb = this.blurb();
    return [this.poll().title, blurb && this.translate.instant(blurb, this.blurbParams())].join(' ').trim();
  });

  /** What was entered here, if it may be sent. */
  readonly entered = computed(() =>
    this.draft()() !== undefined && this.canSubmit() ? this.answer() : undefined,
  );
  /** Something was entered that may not be sent as it is. */
  protected readonly isUnfinished = computed(
    () => !this.isAnswered() && !this.canSubmit() && !!this.draft()()?.toString(),
  );

  constructor() {
    const title = computed(() => this.poll().title);
    let told: string | undefined;
    effect(() => {
      // Once voting is closed there is nothing to tell, until it opens again.
      if (!this.isLive() || (this.closed() && title() === told)) return;
      told = title();
      void this.announcer.announce(untracked(this.name));
    });
  }

  protected enter(answer: PollAnswer | undefined): void {
    const isChanged = String(answer ?? '') !== String(this.initialAnswer() ?? '');
    this.draft().set(isChanged ? answer : undefined);
  }

  /** Only what is empty is skipped. */
  protected goOn(): void {
    if (this.entered() !== undefined) this.submit();
    else this.pollNext.emit();
  }

  protected submit(): void {
    const { poll, object } = this.pollItem();
    const submissionValue = this.answer();
    if (submissionValue !== undefined) this.pollSubmit.emit({ ...object, pollId: poll.id, submissionValue });
  }
}
