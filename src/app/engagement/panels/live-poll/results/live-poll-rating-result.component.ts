/*
 * Shows the average of a rating poll as a number and as a bar between the lowest and the highest
 * rating. Number and bar are computed separately from the same average: the text is rounded, the
 * bar is not. Screen readers get the meter, as the line of text is hidden from them.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RatingPoll, RatingStyle } from '@engagement/polls/poll.models';
import { SlideValueChangeDirective } from '@ui/directives/slide-value-change.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** The average, between the two ends of the scale. */
@Component({
  selector: 'ov-live-poll-rating-result',
  imports: [IconComponent, SlideValueChangeDirective, TranslatePipe],
  template: `
    @let label = 'LIVE_POLL_RATING_LABEL' | translate;
    <p aria-hidden="true">
      <b [ovSlideValueChange]="average()">{{ rounded() }}</b>
      {{ label }}
    </p>
    <div
      class="scale"
      role="meter"
      [attr.aria-label]="label"
      [attr.aria-valuemin]="ratingPoll().min_rating"
      [attr.aria-valuemax]="ratingPoll().max_rating"
      [attr.aria-valuenow]="rounded()"
      [attr.aria-valuetext]="rounded() + ' / ' + ratingPoll().max_rating"
    >
      @for (end of [ratingPoll().min_rating, ratingPoll().max_rating]; track $index) {
        <span class="end" [class.circle]="!hasStars()">
          @if (hasStars()) {
            <ov-icon name="star" />
          }
          <span>{{ end }}</span>
        </span>
        @if ($first) {
          <div class="bar"><div [style.inline-size.%]="percent()"></div></div>
        }
      }
    </div>
  `,
  styleUrl: './live-poll-rating-result.component.scss',
})
export class LivePollRatingResultComponent {
  readonly ratingPoll = input.required<RatingPoll>();
  readonly average = input.required<number>();

  /**
   * Keeps two decimals: 3.14159 becomes 314.159, then 314, then 3.14.
   */
  protected readonly rounded = computed(() => Math.round(this.average() * 100) / 100);
  protected readonly hasStars = computed(() => this.ratingPoll().rating_style === RatingStyle.Star);
  /**
   * The share of the scale that the average has covered, counted from its lower end and not from
   * zero. On a scale from 1 to 5 an average of 3 gives 100 * 2 / 4, so 50.
   */
  protected readonly percent = computed(() => {
    const { min_rating: min, max_rating: max } = this.ratingPoll();
    // An average of 0 on that scale would give -25 and is raised to 0. If both ends are equal, the
    // divisor becomes 1 and nothing is divided by zero.
    return Math.max(0, (100 * (this.average() - min)) / (max - min || 1));
  });
}
