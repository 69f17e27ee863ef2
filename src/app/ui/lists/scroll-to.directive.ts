import { afterNextRender, booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';

const MOST_JUMPS = 10;

/**
 * Scrolls its element into view once it has been drawn. Only the first value counts. Cards out of sight have an
 * estimated height: where they turn out to be taller, the first jump falls short, as a glide would.
 */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    afterNextRender(() => {
      if (this.ovScrollTo()) this.jump(MOST_JUMPS);
    });
  }

  private jump(jumpsLeft: number): void {
    const { top } = this.host.getBoundingClientRect();
    this.host.scrollIntoView({ behavior: 'instant', block: 'start' });
    const hasMoved = Math.abs(this.host.getBoundingClientRect().top - top) > 1;
    if (hasMoved && jumpsLeft > 1) requestAnimationFrame(() => this.jump(jumpsLeft - 1));
  }
}
