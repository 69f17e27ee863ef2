import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { CalendarDayViewComponent } from '../calendar-day-view/calendar-day-view.component';
import { CalendarGroupedDayViewComponent } from '../calendar-grouped-day-view/calendar-grouped-day-view.component';
import { CalendarItem, CalendarItemGroup, CalendarMode, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

// A full day takes a phone seconds to draw.
const CARDS_AT_ONCE = 10;

/** One day with its items at their times. It scrolls in its container, at first to the present moment. */
@Component({
  selector: 'ov-calendar',
  imports: [CalendarDayViewComponent, CalendarGroupedDayViewComponent],
  template: `
    @if (mode() === CalendarMode.GroupedDayView) {
      <ov-calendar-grouped-day-view
        [start]="start()"
        [end]="end()"
        [calendarItemGroups]="calendarItemGroups()"
        [theme]="theme()"
        [drawnItems]="drawnItems()"
      />
    } @else {
      <ov-calendar-day-view
        [start]="start()"
        [end]="end()"
        [calendarItems]="calendarItems()"
        [theme]="theme()"
        [drawnItems]="drawnItems()"
      />
    }
  `,
  styleUrl: './calendar.component.scss',
  host: { '[class.hide-horizontal-overflow]': 'hideHorizontalOverflow()' },
})
export class CalendarComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly mode = input.required<CalendarMode>();
  readonly calendarItems = input.required<CalendarItem[]>();
  readonly theme = input.required<CalendarTheme>();
  /** The titles of the groups in the order of their columns. Groups that it leaves out come first. */
  readonly groupOrder = input<string[]>();
  readonly hideHorizontalOverflow = input(false);

  protected readonly CalendarMode = CalendarMode;
  protected readonly calendarItemGroups = computed((): CalendarItemGroup[] => {
    const items = this.calendarItems();
    const titles = [...new Set(items.map(({ group }) => group))].sort();
    const order = this.groupOrder();
    if (order) titles.sort((a, b) => order.indexOf(a) - order.indexOf(b));
    return titles.map((title) => ({ title, calendarItems: items.filter(({ group }) => group === title) }));
  });

  private readonly drawnCount = linkedSignal({
    source: this.calendarItems,
    computation: () => CARDS_AT_ONCE,
  });
  /** Those nearest to where the view starts come first, the others a few at a time. */
  protected readonly drawnItems = computed(() => new Set(this.itemsByNearness().slice(0, this.drawnCount())));
  private readonly itemsByNearness = computed(() => {
    const { getMillis } = this.calendarService;
    const start = getMillis(this.start());
    const now = Date.now();
    const middle = now > start && now < getMillis(this.end()) ? now : start;
    const getDistance = (item: CalendarItem) => Math.abs(getMillis(item.start) - middle);
    return [...this.calendarItems()].sort((a, b) => getDistance(a) - getDistance(b));
  });

  constructor() {
    afterRenderEffect(() => {
      this.calendarItems();
      untracked(() => this.scrollToStart());
    });
    afterRenderEffect((onCleanup) => {
      if (this.drawnCount() >= this.calendarItems().length) return;
      const timer = setTimeout(() => this.drawnCount.update((count) => count + CARDS_AT_ONCE));
      onCleanup(() => clearTimeout(timer));
    });
  }

  private scrollToStart(): void {
    this.host.scrollTo({ top: this.getStartOffset() });
  }

  private getStartOffset(): number {
    const timeBar = this.calendarService.getTimeBarPosition(this.start(), this.end());
    if (timeBar > 0 && timeBar < 100) return (this.host.scrollHeight * timeBar) / 100 - 80;
    const [first] = [...this.calendarItems()].sort((a, b) => a.start.localeCompare(b.start));
    const card = first && document.getElementById(first.id);
    return card ? card.offsetTop - 20 : 0;
  }
}
