import { afterRenderEffect, Component, computed, ElementRef, inject, input, untracked } from '@angular/core';
import { CalendarDayViewComponent } from '../calendar-day-view/calendar-day-view.component';
import { CalendarGroupedDayViewComponent } from '../calendar-grouped-day-view/calendar-grouped-day-view.component';
import { CalendarItem, CalendarItemGroup, CalendarMode, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

const HOUR = 60 * 60_000;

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
      />
    } @else {
      <ov-calendar-day-view
        [start]="start()"
        [end]="end()"
        [calendarItems]="calendarItems()"
        [theme]="theme()"
      />
    }
  `,
  styleUrl: './calendar.component.scss',
  host: {
    '[class.hide-horizontal-overflow]': 'hideHorizontalOverflow()',
    '[style.--day-hours]': 'dayHours()',
  },
})
export class CalendarComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly mode = input.required<CalendarMode>();
  readonly calendarItems = input.required<CalendarItem[]>();
  readonly theme = input.required<CalendarTheme>();
  /** The titles of the groups in the order of their columns, empty ones too. Groups that it leaves out come first. */
  readonly groupOrder = input<string[]>();
  readonly hideHorizontalOverflow = input(false);

  protected readonly CalendarMode = CalendarMode;
  protected readonly calendarItemGroups = computed((): CalendarItemGroup[] => {
    const items = this.calendarItems();
    const order = this.groupOrder();
    const titles = [...new Set([...items.map(({ group }) => group), ...(order ?? [])])].sort();
    if (order) titles.sort((a, b) => order.indexOf(a) - order.indexOf(b));
    return titles.map((title) => ({ title, calendarItems: items.filter(({ group }) => group === title) }));
  });

  /** A day on which the clocks change has one more or less. */
  protected readonly dayHours = computed(
    () => (this.calendarService.getMillis(this.end()) - this.calendarService.getMillis(this.start())) / HOUR,
  );

  /** Only other items, or another day, begin anew; what changes within them leaves the reader in place. */
  private readonly shownItems = computed(() =>
    this.calendarItems()
      .map(({ id }) => id)
      .join(),
  );

  constructor() {
    afterRenderEffect(() => {
      this.start();
      if (!this.shownItems()) return;
      untracked(() => this.host.scrollTo({ top: this.getStartOffset(), behavior: 'instant' }));
    });
  }

  private getStartOffset(): number {
    const timeBar = this.calendarService.getTimeBarPosition(this.start(), this.end());
    if (timeBar > 0 && timeBar < 100) return (this.host.scrollHeight * timeBar) / 100 - 80;
    const starts = this.calendarItems().map((item) => this.calendarService.getMillis(item.start));
    const hoursBefore = (Math.min(...starts) - this.calendarService.getMillis(this.start())) / HOUR;
    const { clientHeight: dayHeight } = this.host.querySelector('ov-calendar-day-column')!;
    return (dayHeight * hoursBefore) / this.dayHours() - 20;
  }
}
