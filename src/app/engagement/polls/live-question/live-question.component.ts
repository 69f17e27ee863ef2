/*
 * Works out what the question on air needs besides the poll itself: whether an answer is being
 * sent, how many proxy votes are open and whether these are in view. Everything derives from
 * `pollItem`, which is replaced on reloads, so what must survive a reload hangs on the poll's id.
 * Votes leave through the two outputs.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollProxyVotesComponent } from '../poll-proxy-votes/poll-proxy-votes.component';
import { PollWriteKeys } from '../poll-write-keys';
import { LivePollItem, PollSubmission, ProxyVotes } from '../poll.models';
import { PollComponent } from '../poll/poll.component';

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

  /**
   * Undefined until the first value arrives, which counts as signed out.
   */
  private readonly isAuthenticated = toSignal(inject(AuthenticationFacadeService).isAuthenticated());
  protected readonly pollId = computed(() => this.pollItem().poll.id);

  /**
   * Whoever sends the answer must register the write under this same key.
   */
  protected readonly submitting = computed(() => this.writes.isRunning(PollWriteKeys.answer(this.pollId())));
  /** How many are still to be cast. */
  protected readonly proxyVotes = computed(() => {
    // One of the allowed responses is the person's own, so 3 leave 2 for others. The lower bound
    // keeps a count of 0 from giving -1.
    const { allowedNumberOfResponses, hasSubmittedProxyResponses } = this.pollItem();
    return this.isAuthenticated() && !hasSubmittedProxyResponses
      ? Math.max(0, allowedNumberOfResponses - 1)
      : 0;
  });
  /** Outlasts reloads; it ends with the question, or when the server has the votes. */
  protected readonly isViewingProxyVotes = linkedSignal({
    source: computed(() => this.proxyVotes() > 0 && this.pollId()),
    // Runs only when the source changes. A reload of poll 12 yields 12 again and leaves the view
    // open; 13, or false once no proxy votes are left, closes it.
    computation: () => false,
  });
}
