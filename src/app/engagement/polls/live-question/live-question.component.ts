import {
  Component,
  computed,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollProxyVotesComponent } from '../poll-proxy-votes/poll-proxy-votes.component';
import { PollWriteKeys } from '../poll-write-keys';
import { LivePollItem, PollSubmission, ProxyVotes } from '../poll.models';
import { PollComponent } from '../poll/poll.component';

/** By then the focus is where it belongs after a change. */
const FOCUS_SETTLES_MS = 100;

/** The question on air, for somebody's own vote and for those they hold for others. */
@Component({
  selector: 'ov-live-question',
  imports: [IonButton, PollComponent, PollProxyVotesComponent, TranslatePipe],
  templateUrl: './live-question.component.html',
  styleUrl: './live-question.component.scss',
})
export class LiveQuestionComponent {
  private readonly writes = inject(RunningWritesService);

  readonly pollItem = input.required<LivePollItem>();
  readonly closed = input.required<boolean>();
  readonly pollSubmit = output<PollSubmission>();
  readonly proxyVotesSubmit = output<ProxyVotes>();

  private readonly isAuthenticated = toSignal(inject(AuthenticationFacadeService).isAuthenticated());
  protected readonly pollId = computed(() => this.pollItem().poll.id);

  protected readonly submitting = computed(() => this.writes.isRunning(PollWriteKeys.answer(this.pollId())));
  /** How many are still to be cast. */
  protected readonly proxyVotes = computed(() => {
    const { allowedNumberOfResponses, hasSubmittedProxyResponses } = this.pollItem();
    return this.isAuthenticated() && !hasSubmittedProxyResponses
      ? Math.max(0, allowedNumberOfResponses - 1)
      : 0;
  });
  /** Outlasts reloads; it ends with the question, or when the server has the votes. */
  protected readonly isViewingProxyVotes = linkedSignal({
    source: computed(() => this.proxyVotes() > 0 && this.pollId()),
    computation: () => false,
  });

  constructor() {
    this.tellNextQuestion();
  }

  /** The organiser leads on at any time. Who was in the last question is led into this one, and hears it there. */
  private tellNextQuestion(): void {
    const announcer = inject(TranslatedLiveAnnouncerService);
    const document = inject(DOCUMENT);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const text = computed(() =>
      this.pollItem().allowedNumberOfResponses === 0 ? 'SURVEYS_CANNOT_VOTE' : this.pollItem().poll.title,
    );
    effect((onCleanup) => {
      const news = text();
      const timer = setTimeout(() => {
        if (!host.contains(document.activeElement)) void announcer.announce(news);
      }, FOCUS_SETTLES_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }
}
