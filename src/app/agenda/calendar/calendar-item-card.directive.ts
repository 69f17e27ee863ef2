import { computed, DestroyRef, Directive, inject, input, OnDestroy, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { timer } from 'rxjs';
import { CalendarItem } from './calendar.models';
import { CalendarService } from './calendar.service';

// Browsers fire timers for more than 24.8 days at once.
const LONGEST_TIMER = 20 * 24 * 60 * 60 * 1000;

/** What the cards of all calendars have in common. How much of itself a card shows, its styles tell by its size. */
@Directive()
export abstract class CalendarItemCardDirective<Item extends CalendarItem = CalendarItem>
  implements OnInit, OnDestroy
{
  private readonly calendarService = inject(CalendarService);
  private readonly destroyRef = inject(DestroyRef);

  readonly item = input.required<Item>();

  private readonly updates = signal(0);

  protected readonly isInPast = signal(false);

  protected readonly inputs = computed((): Item['componentInputs'] => {
    this.updates();
    return { ...this.item().componentInputs };
  });

  ngOnInit(): void {
    this.item()
      .inputsUpdated.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.updates.update((count) => count + 1));
    this.followEnd();
  }

  ngOnDestroy(): void {
    Object.values(this.item().componentOutputs).forEach((output) => output.complete());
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
