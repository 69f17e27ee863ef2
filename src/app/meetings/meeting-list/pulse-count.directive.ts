import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Swells its element for a moment when the count grows, and shrinks it when it falls. */
@Directive({ selector: '[ovPulseCount]' })
export class PulseCountDirective {
  readonly ovPulseCount = input.required<number>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    let previous: number | undefined;
    effect(() => {
      const count = this.ovPulseCount();
      if (previous !== undefined && count > 0 && !matchMedia('(prefers-reduced-motion)').matches) {
        host.animate({ scale: [1, count > previous ? 1.5 : 0.5, 1] }, { duration: 500, easing: 'ease' });
      }
      previous = count;
    });
  }
}
