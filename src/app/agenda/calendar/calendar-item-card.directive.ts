import {
  afterRenderEffect,
  computed,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { CalendarItem } from './calendar.models';
import { CalendarService } from './calendar.service';

// Browsers fire timers for more than 24.8 days at once.
const LONGEST_TIMER = 20 * 24 * 60 * 60 * 1000;

/**
 * What the cards of all calendars have in common. A card calls `onResize` for the element that fills it, and names
 * what may be too long for it `#overflowContainer`.
 */
@Directive()
export abstract class CalendarItemCardDirective<Item extends CalendarItem = CalendarItem>
  implements OnInit, OnDestroy
{
  private readonly calendarService = inject(CalendarService);
  private readonly destroyRef = inject(DestroyRef);

  readonly item = input.required<Item>();

  private readonly updates = signal(0);
  private readonly size = signal<Pick<DOMRectReadOnly, 'width' | 'height'> | undefined>(undefined);
  private readonly overflowContainer = viewChild<ElementRef<HTMLElement>>('overflowContainer');

  protected readonly isInPast = signal(false);
  protected readonly isOverflowing = signal(false);

  /** Too little room for more than the title. */
  protected readonly compactView = computed(() => {
    const size = this.size();
    return !!size && (size.height < 50 || size.width < 100);
  });

  /** Too little room beside the title, but some below it. */
  protected readonly isSlim = computed(() => {
    const size = this.size();
    return !!size && size.width < 100 && size.height >= 50;
  });

  protected readonly inputs = computed((): Item['componentInputs'] => {
    this.updates();
    return { ...this.item().componentInputs };
  });

  protected readonly cardStyle = computed(() => {
    const { activeColor, pastColor, textColor } = this.inputs();
    return {
      '--ov-calendar-card-bg': this.isInPast() ? pastColor : activeColor,
      '--ov-calendar-card-text': textColor,
    };
  });

  constructor() {
    afterRenderEffect({
      read: () => {
        const container = this.overflowContainer()?.nativeElement;
        // Cards out of sight have no size yet, and measuring them would lay them out.
        if (!container || !this.size()) return;
        this.inputs();
        this.isOverflowing.set(container.scrollHeight > container.offsetHeight);
      },
    });
  }

  ngOnInit(): void {
    this.item()
      .inputsUpdated.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.updates.update((count) => count + 1));
    this.followEnd();
  }

  ngOnDestroy(): void {
    Object.values(this.item().componentOutputs).forEach((output) => output.complete());
  }

  protected onResize({ contentRect }: ResizeObserverEntry): void {
    this.size.set(contentRect);
  }

  private followEnd(): void {
    const { end } = this.item();
    this.isInPast.set(this.calendarService.isInPast({ end }));
    const remaining = this.calendarService.getMillis(end) - Date.now();
    if (remaining <= 0 || remaining > LONGEST_TIMER) return;
    timer(remaining)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.isInPast.set(true));
  }
}
