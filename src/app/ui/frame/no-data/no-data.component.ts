/*
 * Draws an animation, a heading and an optional text in a card that fades in. The heading falls
 * back to a default key when `title` is missing or empty, so there is always one.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnimationComponent } from '../animation/animation.component';

/** Stands in for a list that is empty. */
@Component({
  selector: 'ov-no-data',
  imports: [AnimationComponent, TranslatePipe],
  template: `
    <div class="card" animate.enter="ov-fade-in">
      <ov-animation name="no-data" />
      <h2>{{ title() || 'EMPTY_DATA_DEFAULT_TITLE' | translate }}</h2>
      @if (message(); as message) {
        <p>{{ message | translate }}</p>
      }
    </div>
  `,
  styleUrl: './no-data.component.scss',
  host: { role: 'status' },
})
export class NoDataComponent {
  /** Both are translation keys. */
  readonly title = input<string>();
  /**
   * Has no default, unlike the title: without it the paragraph is left out.
   */
  readonly message = input<string>();
}
