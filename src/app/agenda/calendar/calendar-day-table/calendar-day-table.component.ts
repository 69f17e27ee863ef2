import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { interval } from 'rxjs';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CalendarItem, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

const TIME_BAR_UPDATE_INTERVAL = 60_000;
const HOURS = Array.from({ length: 24 }, (_, hour) => `${String(hour).padStart(2, '0')}:00`);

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

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly calendarItems = input<CalendarItem[]>([]);
  readonly theme = input.required<CalendarTheme>();
  readonly headerTitles = input<string[]>();
  /** Marks the hours in which two items run at the same time. */
  readonly showClashes = input(false);

  protected readonly hours = HOURS;
  protected readonly clashes = computed(() =>
    this.showClashes()
      ? this.calendarService.getClashes(this.calendarItems(), this.start(), this.end())
      : undefined,
  );

  private readonly minutes = toSignal(interval(TIME_BAR_UPDATE_INTERVAL));
  protected readonly timeBarPosition = computed(() => {
    this.minutes();
    const position = this.calendarService.getTimeBarPosition(this.start(), this.end());
    return position > 0 && position < 100 ? position : undefined;
  });
}
