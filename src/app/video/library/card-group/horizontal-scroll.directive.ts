import { Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

/** Moves a row towards its end, whichever side that is on. */
export function scrollAlong(row: HTMLElement, distance: number, behavior?: ScrollBehavior): void {
  row.scrollBy({ left: getComputedStyle(row).direction === 'rtl' ? -distance : distance, behavior });
}

/** While it is true, the mouse wheel scrolls its element sideways. */
@Directive({ selector: '[ovHorizontalScroll]' })
export class HorizontalScrollDirective {
  readonly ovHorizontalScroll = input(false);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    fromEvent<WheelEvent>(host, 'wheel', { passive: false })
      .pipe(takeUntilDestroyed())
      .subscribe((event) => {
        // Zooming and swiping sideways on a trackpad stay the browser's.
        if (!this.ovHorizontalScroll() || event.ctrlKey || Math.abs(event.deltaX) > Math.abs(event.deltaY))
          return;
        event.preventDefault();
        scrollAlong(host, event.deltaY, 'instant');
      });
  }
}
