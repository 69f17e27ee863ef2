import {
  afterNextRender,
  booleanAttribute,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { holdInView } from './hold-in-view';

/** Scrolls its element into view once it has been drawn. Only the first value counts. */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    const destroyRef = inject(DestroyRef);
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (!this.ovScrollTo()) return;
      const held = holdInView(() => host.scrollIntoView({ behavior: 'instant', block: 'start' }));
      destroyRef.onDestroy(() => held.unsubscribe());
    });
  }
}
