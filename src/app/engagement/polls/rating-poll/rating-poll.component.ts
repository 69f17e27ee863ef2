/*
 * Keeps a rating in the two-way `value` model and derives from it both the slider's position and
 * the row of stars.
 */
import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { RatingPoll, RatingStyle } from '../poll.models';

/** Stars, or a slider. */
@Component({
  selector: 'ov-rating-poll',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './rating-poll.component.html',
  styleUrl: './rating-poll.component.scss',
})
export class RatingPollComponent {
  readonly label = input.required<string>();
  readonly ratingPoll = input.required<RatingPoll>();
  readonly disabled = input.required<boolean>();
  readonly value = model.required<number | undefined>();

  protected readonly isSlider = computed(() => this.ratingPoll().rating_style === RatingStyle.Slider);
  /** From 0 at the slider's start to 1 at its end. */
  protected readonly position = computed(() => {
    const { min_rating: min, max_rating: max } = this.ratingPoll();
    // On a scale from 1 to 5, a value of 3 gives (3 - 1) / 4 = 0.5. The `|| 1` avoids dividing by
    // 0 when both ends are equal.
    return ((this.value() ?? min) - min) / (max - min || 1);
  });
  /**
   * With 5 stars and a value of 3, indexes 0 to 2 are filled, 3 is neither and 4 is faint. Without
   * a value all are faint.
   */
  protected readonly stars = computed(() =>
    Array.from({ length: this.ratingPoll().max_rating }, (_, index) => ({
      value: index + 1,
      isFilled: index < (this.value() ?? 0),
      isFaint: index > (this.value() ?? -1),
    })),
  );

  /**
   * Matches by prefix, so `ArrowLeft` and `PageUp` count, while `Tab` doesn't.
   */
  protected setsValue(key: string): boolean {
    return /^(Arrow|Page|Home|End|Enter| )/.test(key);
  }
}
