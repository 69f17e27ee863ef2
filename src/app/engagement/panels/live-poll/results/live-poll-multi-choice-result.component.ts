/*
 * Turns the results of a choice poll into one row for each choice, with its text, a percentage
 * that is also the width of the bar, and on request the number of votes. The rows are computed
 * from the poll and its results together, so a new fetch redraws them.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PollItem, PollResults } from '@engagement/polls/poll.models';

/** A bar for each choice. Whatever the bars show stands in the text beside them too. */
@Component({
  selector: 'ov-live-poll-multi-choice-result',
  imports: [TranslatePipe],
  template: `
    <ul>
      @for (row of rows(); track row.id) {
        <li>
          <span
            ><bdi>{{ row.text }}</bdi></span
          >&ngsp; <b dir="ltr">{{ row.percent }}%</b>&ngsp;
          <div class="bar"><div [style.inline-size.%]="row.percent"></div></div>
          @if (showNumericResults()) {
            <p>{{ 'LIVE_POLL_VOTES' | translate: { votes: row.votes } }}</p>
          }
        </li>
      }
    </ul>
  `,
  styleUrl: './live-poll-multi-choice-result.component.scss',
})
export class LivePollMultiChoiceResultComponent {
  readonly pollItem = input.required<PollItem>();
  readonly pollResults = input.required<PollResults>();
  readonly showNumericResults = input.required<boolean>();

  /**
   * Choices and figures are matched by position, not by key: the third choice gets the third value
   * of either record. The order of choicePollChoices therefore matters. A choice without a value
   * shows 0% and 0 votes.
   */
  protected readonly rows = computed(() => {
    const percents = Object.values(this.pollResults().choice_result ?? {});
    const totals = Object.values(this.pollResults().choice_totals ?? {});
    return this.pollItem().choicePollChoices.map(({ id, text }, index) => ({
      id,
      text,
      percent: Math.round((percents[index] ?? 0) * 10) / 10,
      votes: totals[index] ?? 0,
    }));
  });
}
