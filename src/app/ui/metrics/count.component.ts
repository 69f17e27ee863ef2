/*
 * Draws a glyph and a number in a row, with a hidden label between them for screen readers: the
 * label "Likes" and the count 5 are read as "Likes: 5".
 */
import { Component, input } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** A small number beside a glyph: views, likes. */
@Component({
  selector: 'ov-count',
  imports: [IconComponent],
  template: `<ov-icon [name]="icon()" /><span class="ov-visually-hidden">{{ label() }}: </span>{{ count() }}`,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      gap: 0.25rem;
      align-items: center;
      font-size: 0.875rem;
    }

    ov-icon {
      color: var(--ov-count-icon-color, var(--ov-accent-color));
      font-size: 1.125rem;
    }
  `,
})
export class CountComponent {
  readonly icon = input.required<string>();
  /** What is counted, for screen readers. */
  readonly label = input.required<string>();
  /**
   * Zero is drawn as "0", not left out.
   */
  readonly count = input.required<number>();
}
