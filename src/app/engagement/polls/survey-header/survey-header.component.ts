/*
 * Shows the progress through a survey as a translated text and as a bar of matching width.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How far somebody has come. */
@Component({
  selector: 'ov-survey-header',
  imports: [TranslatePipe],
  template: `
    <p role="status">
      {{ 'POLL_QUESTION_HEADER' | translate: { value: currentCount(), max: totalCount() } }}
    </p>
    <div class="bar"><div [style.inline-size.%]="percent()"></div></div>
  `,
  styleUrl: './survey-header.component.scss',
})
export class SurveyHeaderComponent {
  readonly currentCount = input.required<number>();
  readonly totalCount = input.required<number>();

  /**
   * Question 2 of 8 gives 25. Nothing is clamped, and the total has to be above 0 for a usable
   * width.
   */
  protected readonly percent = computed(() => (100 * this.currentCount()) / this.totalCount());
}
