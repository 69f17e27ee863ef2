import { afterNextRender, Directive, ElementRef, inject, input, numberAttribute } from '@angular/core';
import { WindowToken } from '@core/services/window.token';

/** Fades in, one after another, the children that its element starts with. The value is the time between two. */
@Directive({ selector: '[ovStaggerFade]' })
export class StaggerFadeDirective {
  /** Both in milliseconds. */
  readonly ovStaggerFade = input(150, { transform: (value: unknown) => numberAttribute(value, 150) });
  readonly staggerDuration = input(500);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const window = inject(WindowToken);
    afterNextRender(() => {
      if (window.matchMedia('(prefers-reduced-motion: reduce)').matches) return;
      [...host.children].forEach((child, i) =>
        child.animate(
          { opacity: [0, 1] },
          { duration: this.staggerDuration(), delay: i * this.ovStaggerFade(), fill: 'backwards' },
        ),
      );
    });
  }
}
