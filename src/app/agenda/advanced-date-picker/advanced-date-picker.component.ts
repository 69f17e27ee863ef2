import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { readTimezone } from '@core/i18n/timezone-offset';
import { getDayNumber, getDayStart, readDayNumber, writeDayStart } from '@core/i18n/zone-days';
import { WindowToken } from '@core/services/window.token';
import { nextFrame } from '@ui/frame/next-frame';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';

/** An ISO text, or milliseconds. */
export type DateValue = string | number;

interface Day {
  date: string;
  isActiveDate: boolean;
  isInRange: boolean;
  isSelected: boolean;
  /** Within the part of the strip that shows. */
  isVisible: boolean;
}

const SLIDE = { duration: 250, easing: 'ease-in-out' };

/**
 * A strip of days with the selected one in the middle, or as near to it as the first and last day let it be.
 * The selection is the owner's: a tap shows at once, and tells which day was meant.
 */
@Component({
  selector: 'ov-advanced-date-picker',
  imports: [DateFormatPipe],
  templateUrl: './advanced-date-picker.component.html',
  styleUrl: './advanced-date-picker.component.scss',
  host: { '[style.--segments]': 'visibleSegments()', '[style.--days]': 'days().length' },
})
export class AdvancedDatePickerComponent {
  readonly selectedDate = input<DateValue>(Date.now());
  /** Days to mark with a dot. */
  readonly activeDates = input<readonly DateValue[]>();
  readonly minDate = input<DateValue | null>();
  readonly maxDate = input<DateValue | null>();
  readonly visibleSegments = input(7);
  /** In which days begin; the device's own if there is none. */
  readonly timezone = input<string>();
  /** The midnight of a day as an ISO text. */
  readonly dateChange = output<string>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  private readonly zone = computed(() => readTimezone(this.timezone()));
  private readonly selectedDay = linkedSignal(() => this.toDay(this.selectedDate()));
  private readonly activeDays = computed(() => (this.activeDates() ?? []).map((date) => this.toDay(date)));
  // A marked day can be reached, also where it lies outside the bounds.
  private readonly firstDay = computed(() => this.toBound(this.minDate(), Math.min));
  private readonly lastDay = computed(() => this.toBound(this.maxDate(), Math.max));

  /** How many places the selected day stands behind the middle. */
  protected readonly shift = computed(() => {
    const [first, day, last] = [this.firstDay(), this.selectedDay(), this.lastDay()];
    if (first === undefined || last === undefined) return 0;
    const toEdge = (this.visibleSegments() - 1) / 2;
    const fromFirst = day - first;
    const toLast = last - day;
    const isAtStart = fromFirst < toEdge || last - first < this.visibleSegments();
    const shift = isAtStart ? fromFirst - toEdge : Math.max(0, toEdge - toLast);
    return Math.max(-toEdge, Math.min(shift, toEdge));
  });

  protected readonly days = computed((): Day[] => {
    const selected = this.selectedDay();
    if (Number.isNaN(getDayStart(selected, this.zone()))) return [];
    const [first = -Infinity, last = Infinity] = [this.firstDay(), this.lastDay()];
    const middle = this.visibleSegments() - 1;
    return Array.from({ length: 2 * middle + 1 }, (_, index) => {
      const day = selected + index - middle;
      return {
        date: writeDayStart(day, this.zone()),
        isActiveDate: this.activeDays().includes(day),
        isInRange: day >= first && day <= last,
        isSelected: index === middle,
        isVisible: Math.abs(index - middle + this.shift()) <= middle / 2,
      };
    });
  });

  constructor() {
    const reducedMotion = inject(WindowToken).matchMedia('(prefers-reduced-motion: reduce)');
    let previous: { day: number; shift: number; zone: string } | undefined;

    afterRenderEffect(() => {
      const shown = { day: this.selectedDay(), shift: this.shift(), zone: this.zone() };
      const before = previous;
      previous = shown;
      if (!before) return;
      if (before.zone !== shown.zone) return untracked(() => this.keepDate(before.day));

      // The strip is drawn around the new day already: it starts where the old one left it.
      const distance = shown.day - before.day + before.shift - shown.shift;
      if (!distance || reducedMotion.matches) return;
      const strip = this.strip().nativeElement;
      const direction = getComputedStyle(strip).direction === 'rtl' ? -1 : 1;
      const from = (100 * distance * direction) / this.days().length;
      strip.animate({ translate: [`${from}%`, '0%'] }, SLIDE);
    });
  }

  /** The owner has much to draw for another day: the strip shows the tap first. The zone may change meanwhile. */
  protected async select(date: string): Promise<void> {
    const day = this.toDay(date);
    this.selectedDay.set(day);
    await nextFrame();
    if (!this.destroyRef.destroyed) this.dateChange.emit(writeDayStart(day, this.zone()));
  }

  /** In another zone the same date begins at another moment. An owner that knows has moved the selection already. */
  private keepDate(day: number): void {
    if (Number.isNaN(day)) return;
    const start = writeDayStart(day, this.zone());
    if (Date.parse(start) !== new Date(this.selectedDate()).getTime()) this.dateChange.emit(start);
  }

  private toDay(date: DateValue): number {
    return typeof date === 'number' ? getDayNumber(date, this.zone()) : readDayNumber(date, this.zone());
  }

  private toBound(date: DateValue | null | undefined, outermost: typeof Math.min): number | undefined {
    return date ? outermost(this.toDay(date), ...this.activeDays()) : undefined;
  }
}
