/*
 * Chooses between the bars of a choice poll and the scale of a rating poll by the result type that
 * comes with the results. Around them it puts the title, a line for those who have answered, and a
 * way back to the question where that still makes sense. It keeps no state: the way back is only
 * an event, and the parent decides what follows.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { PollItemHelpers } from '@engagement/polls/poll-item-helpers';
import { PollItem, PollResults, PollResultType } from '@engagement/polls/poll.models';
import { LivePollMultiChoiceResultComponent } from './live-poll-multi-choice-result.component';
import { LivePollRatingResultComponent } from './live-poll-rating-result.component';

/** How the room has answered. */
@Component({
  selector: 'ov-live-polls-panel-results',
  imports: [IonButton, LivePollMultiChoiceResultComponent, LivePollRatingResultComponent, TranslatePipe],
  template: `
    <div cdkFocusInitial>
      <header>
        <h2>
          <bdi>{{ pollItem().poll.title }}</bdi>
        </h2>
        @if (isAnswered()) {
          <p>{{ 'SURVEYS_BLURB_ANSWERED' | translate }}</p>
        }
      </header>
      @if (pollResults().resultType === PollResultType.MultiChoice) {
        <ov-live-poll-multi-choice-result
          [pollItem]="pollItem()"
          [pollResults]="pollResults()"
          [showNumericResults]="showNumericResults()"
        />
      } @else if (pollItem().poll.ratingpoll; as ratingPoll) {
        <ov-live-poll-rating-result [ratingPoll]="ratingPoll" [average]="pollResults().rating_result ?? 0" />
      }
    </div>
    @if (canGoBack()) {
      <ion-button fill="outline" (click)="backClicked.emit()">{{
        'LIVE_POLL_RESULTS_BACK' | translate
      }}</ion-button>
    }
  `,
  styleUrl: './live-polls-panel-results.component.scss',
})
export class LivePollsPanelResultsComponent {
  readonly pollItem = input.required<PollItem>();
  /**
   * The type has to be worked out beforehand; the store's pollResults adds it.
   */
  readonly pollResults = input.required<PollResults & { resultType: PollResultType }>();
  readonly closed = input.required<boolean>();
  readonly showNumericResults = input.required<boolean>();
  readonly backClicked = output<void>();

  /**
   * Templates reach only members of the class, so the enum is made one.
   */
  protected readonly PollResultType = PollResultType;
  /**
   * Compares with undefined, so that a stored answer that is falsy still counts as an answer.
   */
  protected readonly isAnswered = computed(
    () => PollItemHelpers.getStoredAnswer(this.pollItem()) !== undefined,
  );
  /**
   * The question is worth going back to while the poll is open and an answer can still be given.
   * With single_response_only the button goes once there is an answer; without it, the button
   * stays until the poll is closed.
   */
  protected readonly canGoBack = computed(
    () => !this.closed() && !(this.pollItem().poll.single_response_only && this.isAnswered()),
  );
}
