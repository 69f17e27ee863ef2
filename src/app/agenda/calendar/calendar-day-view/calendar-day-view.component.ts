/*
 * Feeds one list of items to two children: the table behind gets the items themselves, to find the
 * hours in which they clash, and the column gets the positions worked out from them. Both use the
 * same `start` and `end`, which keeps cards and hour rows in line.
 */
import { Component, computed, inject, input } from '@angular/core';
import { CalendarDayColumnComponent } from '../calendar-day-column/calendar-day-column.component';
import { CalendarDayTableComponent } from '../calendar-day-table/calendar-day-table.component';
import { CalendarItem, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

/** A day with all its items in one column, and marks where they clash. */
@Component({
  selector: 'ov-calendar-day-view',
  imports: [CalendarDayColumnComponent, CalendarDayTableComponent],
  template: `
    <ov-calendar-day-table
      [start]="start()"
      [end]="end()"
      [calendarItems]="calendarItems()"
      [theme]="theme()"
      [showClashes]="true"
    />
    <div class="columns">
      <ov-calendar-day-column [positions]="positions()" />
    </div>
  `,
  styleUrl: '../calendar-view.scss',
})
export class CalendarDayViewComponent {
  private readonly calendarService = inject(CalendarService);

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly calendarItems = input.required<CalendarItem[]>();
  readonly theme = input.required<CalendarTheme>();

  /**
   * Computed again when the items or the bounds change. `getItemPositions` throws unless `end` is
   * after `start`, so the bounds have to be set together.
   */
  protected readonly positions = computed(() =>
    this.calendarService.getItemPositions(this.calendarItems(), this.start(), this.end()),
  );
}
