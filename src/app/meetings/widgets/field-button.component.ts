/*
 * Shows a caption and a button with the current value, or the placeholder while there is none. It
 * holds no state and opens nothing itself: a click is only emitted, and the parent opens the
 * dialog and hands the result back as value. The caption is hidden from assistive technology
 * because the button's own label repeats it.
 */
import { Component, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** Looks like a field of the form, and opens a dialog to fill it. */
@Component({
  selector: 'ov-field-button',
  imports: [IconComponent, IonSpinner],
  template: `
    <span class="label" aria-hidden="true">{{ label() }}</span>
    <button
      type="button"
      aria-haspopup="dialog"
      [attr.aria-label]="label() + ': ' + (value() || placeholder())"
      [disabled]="disabled()"
      (click)="clicked.emit()"
    >
      @if (value(); as value) {
        <span dir="ltr">{{ value }}</span>
      } @else {
        <span class="placeholder">{{ placeholder() }}</span>
      }
      @if (busy()) {
        <ion-spinner aria-hidden="true" />
      } @else {
        <ov-icon name="schedule" />
      }
    </button>
  `,
  styles: `
    @use '../meetings';

    .label {
      @include meetings.label;
    }

    button {
      @include meetings.entry;

      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 0.5rem;

      &:enabled {
        cursor: pointer;
      }
    }

    .placeholder {
      overflow: hidden;
      color: var(--ov-muted-text-color);
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    ov-icon,
    ion-spinner {
      flex: none;
      inline-size: 1.25rem;
      block-size: 1.25rem;
      font-size: 1.25rem;
    }
  `,
})
export class FieldButtonComponent {
  readonly label = input.required<string>();
  readonly placeholder = input('');
  /**
   * An empty string means not filled in. A value is laid out left to right even in a right-to-left
   * page, which keeps a range of times in order.
   */
  readonly value = input('');
  /**
   * A disabled button fires no click, so clicked stays silent too.
   */
  readonly disabled = input(false);
  /**
   * Swaps the clock icon for a spinner and no more: the button can still be pressed unless
   * disabled is set as well.
   */
  readonly busy = input(false);
  readonly clicked = output<void>();
}
