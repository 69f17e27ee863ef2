import { afterNextRender, booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';

const FRAMES = 10;

/**
 * Scrolls its element into view once it has been drawn, and holds it there for some frames: of the cards above
 * it, some turn out taller than estimated, and others join their list only then. Only the first value counts.
 */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    afterNextRender(() => {
      if (this.ovScrollTo()) this.hold(FRAMES);
    });
  }

  private hold(frames: number): void {
    this.host.scrollIntoView({ behavior: 'instant', block: 'start' });
    if (frames > 1) requestAnimationFrame(() => this.hold(frames - 1));
  }
}
