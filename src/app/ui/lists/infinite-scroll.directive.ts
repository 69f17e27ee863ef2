import { afterEveryRender, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { ElementSizeService } from './element-size.service';

const PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

/**
 * Asks for the next page of the list that its host scrolls:
 *
 *     <div ovInfiniteScroll [ovInfiniteScrollIsLoading]="isLoading()"
 *          [ovInfiniteScrollHasReachedEnd]="hasReachedEnd()" (ovInfiniteScrollReachEnd)="store.nextPage()">
 *
 * A list too short to scroll asks by itself, after each load and whenever its rows or its size change. The
 * host's height (or width) must therefore be limited: one that grows with its rows loads the whole list.
 */
@Directive({ selector: '[ovInfiniteScroll]' })
export class InfiniteScrollDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly ovInfiniteScrollDirection = input<'vertical' | 'horizontal'>('vertical');
  /** The fraction of the scroll length that must have been passed. */
  readonly ovInfiniteScrollThreshold = input(0.9);
  readonly ovInfiniteScrollIsLoading = input<boolean | null>();
  readonly ovInfiniteScrollHasReachedEnd = input<boolean | null>();
  readonly ovInfiniteScrollReachEnd = output();

  private askedAt = -Infinity;
  private askedLength = 0;
  /** Grows while asking brings no rows, so that a failing server is not asked every two seconds. */
  private fruitlessPause = PAUSE;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    afterEveryRender({ read: () => this.askIfNearEnd() });
    inject(ElementSizeService)
      .observe(this.host)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.askIfNearEnd());
    // Not a host listener: that would redraw the page on every scroll event.
    fromEvent(this.host, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.askIfNearEnd(true));
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  private askIfNearEnd(hasScrolled = false): void {
    if (this.ovInfiniteScrollHasReachedEnd() || this.ovInfiniteScrollIsLoading()) {
      return;
    }
    const { length, distance } = this.measure();
    if (distance <= length * this.ovInfiniteScrollThreshold()) {
      return;
    }
    const hasGrown = length !== this.askedLength;
    const pause = hasScrolled || hasGrown ? PAUSE : this.fruitlessPause;
    const elapsed = performance.now() - this.askedAt;
    if (elapsed <= pause) {
      this.askLater(pause - elapsed);
      return;
    }
    this.fruitlessPause = hasGrown ? PAUSE : Math.min(this.fruitlessPause * 2, LONGEST_PAUSE);
    this.askedAt = performance.now();
    this.askedLength = length;
    this.askLater(this.fruitlessPause);
    this.ovInfiniteScrollReachEnd.emit();
  }

  private askLater(wait: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.askIfNearEnd(), wait + 1);
  }

  private measure(): { length: number; distance: number } {
    const { scrollWidth, scrollLeft, clientWidth, scrollHeight, scrollTop, clientHeight } = this.host;
    return this.ovInfiniteScrollDirection() === 'horizontal'
      ? // Counted from the right, and so negative, in right-to-left languages.
        { length: scrollWidth, distance: Math.abs(scrollLeft) + clientWidth }
      : { length: scrollHeight, distance: scrollTop + clientHeight };
  }
}
