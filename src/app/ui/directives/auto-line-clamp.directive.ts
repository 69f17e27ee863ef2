/*
 * Recomputes a text's line limit whenever its container reports a new size, starting after the
 * first render, when the text element exists.
 */
import { afterNextRender, Directive, ElementRef, inject, input } from '@angular/core';
import { ResizeObserverDirective } from '@ui/scrolling/resize-observer.directive';

/** Cuts a text after as many lines as fit into this element. */
@Directive({ selector: '[ovAutoLineClamp]' })
export class AutoLineClampDirective {
  readonly text = input.required<HTMLElement>({ alias: 'ovAutoLineClamp' });

  constructor() {
    const container = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // `self` accepts an observer on this very element only, as a parent's would report another
    // size.
    const size = inject(ResizeObserverDirective, { self: true, optional: true });
    if (!size) {
      throw new Error('To use auto clamp, the text container must also have a resize observer attached');
    }
    afterNextRender(() => {
      const text = this.text();
      text.classList.add('line-clamp-base');
      size.resize.subscribe(() => {
        // A height of 65 px with lines of 20 px gives 3. A line height of `normal` parses to NaN,
        // which becomes 0 and then the minimum of 1.
        const lines = Math.floor(container.offsetHeight / parseFloat(getComputedStyle(text).lineHeight));
        text.style.webkitLineClamp = `${Math.max(1, lines || 0)}`;
      });
    });
  }
}
