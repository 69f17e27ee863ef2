/*
 * Shows a translated message, announced at once to screen readers through the `alert` role, above
 * a button that asks for another try. It loads nothing itself: the parent listens to `retry` and
 * repeats its own request.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for what could not be loaded. */
@Component({
  selector: 'ov-load-failure',
  imports: [TranslatePipe],
  template: `
    <p role="alert">{{ message() | translate }}</p>
    <button type="button" class="ov-button outline" (click)="retry.emit()">
      {{ 'TRY_AGAIN' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      align-content: start;
      justify-items: center;
      gap: 1rem;
      padding: 2rem 1.25rem;
      text-align: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class LoadFailureComponent {
  /** A translation key. */
  readonly message = input('ERROR_SOMETHING_WENT_WRONG');
  readonly retry = output<void>();
}
