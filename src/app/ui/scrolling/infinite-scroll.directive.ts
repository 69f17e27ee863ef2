import { afterEveryRender, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  animationFrameScheduler,
  auditTime,
  distinctUntilChanged,
  EMPTY,
  fromEvent,
  merge,
  Subject,
  switchMap,
} from 'rxjs';
import { ElementSizeService } from './element-size.service';
import { ReadingPlace, ROWS_MOVED } from './reading-place';
import { ScrollArea } from './scroll-area';

const PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

type Edge = 'start' | 'end';

/**
 * Asks for the next page of the list that its host scrolls: an `ion-content`, an `ov-auto-scroll-bottom` or
 * any block that scrolls.
 *
 *     <ion-content ovInfiniteScroll [ovInfiniteScrollIsLoading]="isLoading()"
 *         [ovInfiniteScrollHasReachedEnd]="hasReachedEnd()" (ovInfiniteScrollReachEnd)="store.nextPage()"
 *         [ovInfiniteScrollHasReachedStart]="hasReachedStart()" (ovInfiniteScrollReachStart)="store.prevPage()">
 *       <div>
 *         @for (venue of venues(); track venue.id) {
 *           <ov-venue-card [attr.data-row]="venue.id" [venue]="venue" />
 *         }
 *       </div>
 *
 * The one `div` is for Safari: when an `ion-content` gains or loses a child of its own, it scrolls to its top.
 *
 * Of the rows marked `data-row`, the first in sight stays where it is while pages come and go above it; only
 * who is at the very start of the whole list stays there instead.
 *
 * A list too short to scroll asks by itself, after each load and whenever its rows or its size change. The
 * host's height (or width) must therefore be limited: one that grows with its rows loads the whole list.
 */
@Directive({ selector: '[ovInfiniteScroll]' })
export class InfiniteScrollDirective {
  private readonly area = inject(ScrollArea, { self: true, optional: true });
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sizes = inject(ElementSizeService);

  readonly ovInfiniteScrollDirection = input<'vertical' | 'horizontal'>('vertical');
  /** The fraction of the scroll length that must have been passed. */
  readonly ovInfiniteScrollThreshold = input(0.9);
  readonly ovInfiniteScrollIsLoading = input<boolean | null>();
  readonly ovInfiniteScrollHasReachedStart = input<boolean | null | undefined>(true);
  readonly ovInfiniteScrollHasReachedEnd = input<boolean | null>();
  readonly ovInfiniteScrollReachStart = output();
  readonly ovInfiniteScrollReachEnd = output();

  private scroller?: HTMLElement;
  private place?: ReadingPlace;
  private readonly rowsParent$ = new Subject<HTMLElement>();
  private position = 0;
  /** Where the reader is going. Dropping the far page of a short window must not ask for it again. */
  private heading?: Edge;
  private asked?: { edge: Edge; at: number; length: number; row?: HTMLElement };
  /** Grows while asking brings no rows, so that a failing server is not asked every two seconds. */
  private fruitlessPause = PAUSE;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const area = this.area ?? (this.host.localName === 'ion-content' && (this.host as HTMLIonContentElement));
    if (area) void area.getScrollElement().then((scroller) => this.follow(scroller).update());
    else this.follow(this.host);
    afterEveryRender({ read: () => this.update() });
    this.destroyRef.onDestroy(() => clearTimeout(this.timer));
  }

  private follow(scroller: HTMLElement): this {
    if (this.destroyRef.destroyed) return this;
    this.scroller = scroller;
    this.place = new ReadingPlace(this.host, scroller);
    merge(
      this.sizes.observe(this.host),
      this.rowsParent$.pipe(
        distinctUntilChanged(),
        // That one tells of its moves itself; an observer here would make the browser complain of a loop.
        switchMap((parent) => (parent.localName === 'ov-masonry' ? EMPTY : this.sizes.observe(parent))),
      ),
      fromEvent(this.host, ROWS_MOVED),
      // A picture that arrives makes its row grow.
      fromEvent(this.host, 'load', { capture: true }).pipe(auditTime(0, animationFrameScheduler)),
    )
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.update());
    // Not a host listener: that would redraw the page on every scroll event.
    fromEvent(scroller, 'scroll', { passive: true })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.update(true));
    return this;
  }

  /**
   * Where a list jumps, begin here. Whoever is at the newest messages is taken along by `ov-auto-scroll-bottom`; for
   * everybody else `ReadingPlace` holds the first row in sight. Others only change the rows, and leave the view to
   * these two: `ov-masonry` arranges its cards and tells of it, `ChatPanelListComponent` draws another stretch of its
   * messages. Besides, a list is only scrolled back to its start, by its owner, for a new search.
   */
  private update(hasScrolled = false): void {
    const { scroller, place } = this;
    if (!scroller || !place || this.destroyRef.destroyed) return;
    const { length, position, size } = this.measure(scroller);
    const moved = position - this.position;
    // What is drawn may come before the event of a scroll. A list that got too short moves by itself.
    if (moved && this.position + size <= length + 1) this.heading = moved > 0 ? 'end' : 'start';

    if (!this.area?.isFollowingRows()) place.restore();
    place.note(hasScrolled);
    this.position = this.measure(scroller).position;
    const parent = place.firstRowInSight?.parentElement;
    if (parent) this.rowsParent$.next(parent);
    if (this.position < 1 && this.ovInfiniteScrollHasReachedStart()) place.forget();

    const edge = this.getWantedEdge(scroller);
    if (edge) this.ask(edge, this.measure(scroller).length, hasScrolled);
  }

  private getWantedEdge(scroller: HTMLElement): Edge | undefined {
    if (this.ovInfiniteScrollIsLoading()) return undefined;
    const { length, position, size } = this.measure(scroller);
    const passed = length * this.ovInfiniteScrollThreshold();
    const isNear = {
      end: !this.ovInfiniteScrollHasReachedEnd() && position + size > passed,
      start: !this.ovInfiniteScrollHasReachedStart() && position < length - passed,
    };
    return (['end', 'start'] as const).find(
      (edge) =>
        isNear[edge] && (length <= size || !this.asked || edge === this.asked.edge || edge === this.heading),
    );
  }

  private ask(edge: Edge, length: number, hasScrolled: boolean): void {
    const rows = this.place!.getRows();
    const row: HTMLElement | undefined = rows[edge === 'start' ? 0 : rows.length - 1];
    const { asked } = this;
    // Another row at the edge shows that the last question has been answered.
    const isAnswered = !asked || asked.edge !== edge || asked.row !== row;
    const hasGrown = isAnswered || length !== asked.length;
    if (!isAnswered) {
      const wait = (hasScrolled || hasGrown ? PAUSE : this.fruitlessPause) - (performance.now() - asked.at);
      if (wait >= 0) return this.lookAgain(wait);
    }
    this.fruitlessPause = hasGrown ? PAUSE : Math.min(this.fruitlessPause * 2, LONGEST_PAUSE);
    this.asked = { edge, at: performance.now(), length, row };
    this.heading = edge;
    this.lookAgain(this.fruitlessPause);
    (edge === 'start' ? this.ovInfiniteScrollReachStart : this.ovInfiniteScrollReachEnd).emit();
  }

  private lookAgain(wait: number): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.update(), wait + 1);
  }

  private measure(scroller: HTMLElement): { length: number; position: number; size: number } {
    return this.ovInfiniteScrollDirection() === 'horizontal'
      ? // Counted from the right, and so negative, in right-to-left languages.
        { length: scroller.scrollWidth, position: Math.abs(scroller.scrollLeft), size: scroller.clientWidth }
      : { length: scroller.scrollHeight, position: scroller.scrollTop, size: scroller.clientHeight };
  }
}
