import { Directive, effect, ElementRef, inject, input } from '@angular/core';
import { WindowToken } from '@core/services/window.token';

/** Slides its element in when the value changes: from the right when it grows, from the left when it falls. */
@Directive({ selector: '[ovSlideValueChange]' })
export class SlideValueChangeDirective {
  readonly ovSlideValueChange = input.required<number>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const window = inject(WindowToken);
    let previous: number | undefined;
    effect(() => {
      const value = this.ovSlideValueChange();
      const side = Math.sign(value - (previous ?? value)) * 110;
      previous = value;
      if (!side || window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      host.animate([{ transform: `translateX(${side}%) scale(0.9)`, opacity: 0 }, {}], {
        duration: 200,
        easing: 'ease-out',
      });
    });
  }
}
