/*
 * Shows a length beside its limit and marks it once it is greater; an equal one still fits. The
 * fixed direction keeps the length first in right-to-left languages too.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'ov-character-counter',
  template: '<span [class.exceeded]="length() > maxLength()">{{ length() }}</span> / {{ maxLength() }}',
  styles: `
    :host {
      color: var(--ov-muted-text-color);
      font-size: 0.8125rem;
      user-select: none;
    }

    .exceeded {
      color: var(--ov-warn-color);
      font-weight: 700;
    }
  `,
  host: { dir: 'ltr' },
})
export class CharacterCounterComponent {
  readonly length = input.required<number>();
  readonly maxLength = input.required<number>();
}
