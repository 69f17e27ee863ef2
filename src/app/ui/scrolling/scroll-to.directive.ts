import { afterNextRender, booleanAttribute, Directive, ElementRef, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { animationFrames, fromEvent, merge, startWith, take, takeUntil } from 'rxjs';

const FRAMES = 10;
const READER_ACTS = ['keydown', 'pointerdown', 'wheel'];

/**
 * Scrolls its element into view once it has been drawn, and holds it there for some frames: of the cards above
 * it, some turn out taller than estimated, and others join their list only then. It lets go as soon as the reader
 * does anything. Only the first value counts.
 */
@Directive({ selector: '[ovScrollTo]' })
export class ScrollToDirective {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;

  readonly ovScrollTo = input(true, { transform: booleanAttribute });

  constructor() {
    const untilDestroyed = takeUntilDestroyed();
    afterNextRender(() => {
      if (!this.ovScrollTo()) return;
      const readerActs$ = merge(
        ...READER_ACTS.map((type) => fromEvent(document, type, { capture: true, passive: true })),
      );
      animationFrames()
        .pipe(startWith(undefined), take(FRAMES), takeUntil(readerActs$), untilDestroyed)
        .subscribe(() => this.host.scrollIntoView({ behavior: 'instant', block: 'start' }));
    });
  }
}
