/*
 * Prepares the labels, clash marks and time bar that stand behind the cards of a day. All three
 * are computed from the `start` and `end` inputs through `CalendarService`, so they follow when
 * the day changes. The bar also depends on a timer signal, as the present moment moves without any
 * input changing.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { interval } from 'rxjs';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CalendarItem, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

const TIME_BAR_UPDATE_INTERVAL = 60_000;
const HOUR = 60 * 60_000;

/** The hours of a day, with a bar at the present moment. */
@Component({
  selector: 'ov-calendar-day-table',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './calendar-day-table.component.html',
  styleUrl: './calendar-day-table.component.scss',
  host: {
    '[style.--time-bar-color]': 'theme().timeBarColor',
    '[style.--clash-icon-color]': 'theme().clashIconColor',
  },
})
export class CalendarDayTableComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly timezones = inject(SelectedTimezoneService);

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly calendarItems = input<CalendarItem[]>([]);
  readonly theme = input.required<CalendarTheme>();
  readonly headerTitles = input<string[]>();
  /** Marks the hours in which two items run at the same time. */
  readonly showClashes = input(false);

  /** By the clock: when it changes, an hour is left out or comes twice. */
  protected readonly hours = computed(() => {
    const [start, end] = [this.start(), this.end()].map((time) => this.calendarService.getMillis(time));
    const format = new Intl.DateTimeFormat(navigator.language, {
      hour: '2-digit',
      minute: '2-digit',
      hourCycle: 'h23',
      timeZone: this.timezones.chosenTimezone(),
    });
    // Steps by elapsed hours and leaves the wall clock to the format. Where clocks go from 02:00
    // to 03:00, a day of 23 hours gives 23 labels, with 01:00 followed by 03:00. A last hour that
    // is only partly in the range still gets a row.
    return Array.from({ length: Math.ceil((end - start) / HOUR) }, (_, row) =>
      format.format(start + row * HOUR),
    );
  });
  /**
   * Keyed by the number of the hour counted from `start`, not by its label, which can occur twice
   * in a day.
   */
  protected readonly clashes = computed(() =>
    this.showClashes()
      ? this.calendarService.getClashes(this.calendarItems(), this.start(), this.end())
      : undefined,
  );

  private readonly minutes = toSignal(interval(TIME_BAR_UPDATE_INTERVAL));
  protected readonly timeBarPosition = computed(() => {
    // The count itself is not used. Reading it makes the position be computed again every minute;
    // otherwise it would stay as it was until `start` or `end` changed.
    this.minutes();
    const position = this.calendarService.getTimeBarPosition(this.start(), this.end());
    // Outside the range there is no bar. Six hours into a day of 24 the position is 25; on the day
    // before it is negative and on the day after it is above 100, so both give undefined.
    return position > 0 && position < 100 ? position : undefined;
  });
}
