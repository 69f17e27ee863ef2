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

/** Scrolls its host into view once it has been drawn. Only the first value counts. */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (this.ovScrollTo()) {
        const timer = setTimeout(() => host.scrollIntoView({ behavior: 'smooth' }), DELAY);
        destroyRef.onDestroy(() => clearTimeout(timer));
      }
    });
  }
}
