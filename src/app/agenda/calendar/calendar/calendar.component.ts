import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { CalendarDayViewComponent } from '../calendar-day-view/calendar-day-view.component';
import { CalendarGroupedDayViewComponent } from '../calendar-grouped-day-view/calendar-grouped-day-view.component';
import { CalendarItem, CalendarItemGroup, CalendarMode, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

// All cards of a full day at once would keep a phone busy for seconds.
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

  /** The items in the order in which their cards are drawn: those on screen first. */
  private readonly queue = signal<CalendarItem[]>([]);
  private readonly drawnCount = linkedSignal({ source: this.queue, computation: () => CARDS_AT_ONCE });
  protected readonly drawnItems = computed(() => new Set(this.queue().slice(0, this.drawnCount())));

  constructor() {
    afterRenderEffect(() => {
      const items = this.calendarItems();
      untracked(() => {
        const top = this.getStartOffset();
        this.host.scrollTo({ top });
        this.queue.set(this.sortByDistance(items, top));
      });
    });
    afterRenderEffect((onCleanup) => {
      if (this.drawnCount() >= this.queue().length) return;
      const timer = setTimeout(() => this.drawnCount.update((count) => count + CARDS_AT_ONCE));
      onCleanup(() => clearTimeout(timer));
    });
  }

  /** By the way to what shows once the view has been scrolled down to `top`. */
  private sortByDistance(items: CalendarItem[], top: number): CalendarItem[] {
    const view = this.host.getBoundingClientRect();
    const scrolling = top - this.host.scrollTop;
    const distances = new Map(
      items.map((item) => {
        const place = document.getElementById(item.id)!.getBoundingClientRect();
        const aside = Math.max(view.left - place.right, place.left - view.right, 0);
        const away = Math.max(view.top - place.bottom + scrolling, place.top - scrolling - view.bottom, 0);
        return [item, aside + away];
      }),
    );
    return [...items].sort((a, b) => distances.get(a)! - distances.get(b)!);
  }

  private getStartOffset(): number {
    const timeBar = this.calendarService.getTimeBarPosition(this.start(), this.end());
    if (timeBar > 0 && timeBar < 100) return (this.host.scrollHeight * timeBar) / 100 - 80;
    const [first] = [...this.calendarItems()].sort((a, b) => a.start.localeCompare(b.start));
    const card = first && document.getElementById(first.id);
    return card ? card.offsetTop - 20 : 0;
  }
}
