import {
  afterNextRender,
  booleanAttribute,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
} from '@angular/core';

const DELAY = 100;

/** Scrolls its element into view once it has been drawn. Only the first value counts. */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (!this.ovScrollTo()) return;
      const isStill = window.matchMedia('(prefers-reduced-motion: reduce)').matches;
      const timer = setTimeout(() => host.scrollIntoView({ behavior: isStill ? 'auto' : 'smooth' }), DELAY);
      destroyRef.onDestroy(() => clearTimeout(timer));
    });
  }
}
