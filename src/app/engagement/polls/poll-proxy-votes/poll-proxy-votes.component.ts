/*
 * Collects an answer for each proxy vote and emits them as one `ProxyVotes`. `addVote` appends to
 * `accumulatedProxyVotes`, whose length is the index of the vote being asked. `votes` adds what is
 * entered in the open form, and `saveProxyVotes` brings that list to its fixed length. Sending is
 * left to whoever handles `votesSubmit`; `isSaving` follows it through `RunningWritesService`.
 */
import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PollWriteKeys } from '../poll-write-keys';
import { LivePollItem, PollAnswer, PollItem, PollSubmission, ProxyVotes } from '../poll.models';
import { PollComponent } from '../poll/poll.component';

/** Asks the question on air once for each vote that somebody holds for others. They are cast all together. */
@Component({
  selector: 'ov-poll-proxy-votes',
  imports: [IonButton, PollComponent, TranslatePipe],
  templateUrl: './poll-proxy-votes.component.html',
  styleUrl: './poll-proxy-votes.component.scss',
})
export class PollProxyVotesComponent {
  private readonly writes = inject(RunningWritesService);

  readonly pollItem = input.required<LivePollItem>();
  readonly closed = input.required<boolean>();
  readonly votesSubmit = output<ProxyVotes>();
  readonly votesCancel = output<void>();

  /**
   * Undefined while no form is rendered; `votes` then ends in undefined.
   */
  private readonly form = viewChild(PollComponent);
  private readonly accumulatedProxyVotes = signal<PollAnswer[]>([]);
  protected readonly activePollIndex = computed(() => this.accumulatedProxyVotes().length);
  /**
   * One response is one's own: 4 allowed leave 3 here. With 0 allowed this is -1, which
   * `Array.from` treats as length 0.
   */
  protected readonly allowedVotes = computed(() => this.pollItem().allowedNumberOfResponses - 1);
  /** One's own answer is no part of these. */
  protected readonly unanswered = computed((): PollItem => ({ ...this.pollItem(), pollResponse: undefined }));
  protected readonly isSaving = computed(() =>
    this.writes.isRunning(PollWriteKeys.proxyVotes(this.pollItem().poll.id)),
  );

  private readonly votes = computed(() => [...this.accumulatedProxyVotes(), this.form()?.entered()]);
  protected readonly hasVotes = computed(() => this.votes().some((vote) => vote !== undefined));

  protected addVote({ submissionValue }: PollSubmission): void {
    this.accumulatedProxyVotes.update((votes) => [...votes, submissionValue]);
  }

  protected saveProxyVotes(): void {
    // With 3 slots, a rating of 4 added and 0 entered in the open form, this gives [4, 0, null]:
    // `??` keeps the 0 as a vote.
    const responses = Array.from({ length: this.allowedVotes() }, (_, slot) => this.votes()[slot] ?? null);
    this.votesSubmit.emit({ pollId: this.pollItem().poll.id, responses });
  }
}
