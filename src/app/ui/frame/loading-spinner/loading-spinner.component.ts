/*
 * Draws a spinner with an optional translated text below it; the `status` role lets screen readers
 * announce that text politely.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Fills the nearest positioned container. */
@Component({
  selector: 'ov-loading-spinner',
  imports: [TranslatePipe],
  template: `
    <span class="ov-spinner"></span>
    @if (message(); as message) {
      <p>{{ message | translate }}</p>
    }
  `,
  styleUrl: './loading-spinner.component.scss',
  host: { role: 'status' },
})
export class LoadingSpinnerComponent {
  /**
   * A translation key; without one, or with an empty one, the paragraph is left out.
   */
  readonly message = input<string>();
}
