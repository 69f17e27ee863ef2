import { Component, computed, input, output, Signal, untracked } from '@angular/core';
import { Subject } from 'rxjs';
import { AppSettings } from '@core/store/app-settings.models';
import { ScheduledItem } from '../../agenda.models';
import { CalendarComponent } from '../../calendar/calendar/calendar.component';
import {
  CALENDAR_THEME,
  createTimesFormat,
  getCardColours,
  getDayBounds,
  getLocation,
} from '../../calendar/calendar-items';
import { CalendarMode } from '../../calendar/calendar.models';
import {
  PersonalAgendaCalendarItem,
  PersonalAgendaCalendarItemComponent,
} from '../personal-agenda-calendar-item/personal-agenda-calendar-item.component';

/** A day of one's schedule as a time grid. */
@Component({
  selector: 'ov-personal-agenda-calendar',
  imports: [CalendarComponent],
  template: `
    <ov-calendar
      [start]="day().start"
      [end]="day().end"
      [mode]="mode"
      [calendarItems]="calendarItems()"
      [theme]="theme"
      [hideHorizontalOverflow]="true"
    />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    ov-calendar {
      position: absolute;
      inset: 0;
    }
  `,
})
export class PersonalAgendaCalendarComponent {
  /** The day's midnight in the zone that times are shown in. */
  readonly date = input.required<string>();
  readonly sessions = input.required<ScheduledItem[]>();
  readonly app = input.required<AppSettings>();
  /** The zone that times are shown in. */
  readonly timezone = input.required<string>();

  readonly sessionClick = output<NonNullable<ScheduledItem['session']>>();
  readonly meetingClick = output<void>();

  protected readonly mode = CalendarMode.DayView;
  protected readonly theme = CALENDAR_THEME;
  protected readonly day = computed(() => getDayBounds(this.date()));

  /** A day that is read again mostly brings the same, and its cards stay. */
  private readonly changedSessions = computed(() => this.sessions(), {
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  protected readonly calendarItems: Signal<PersonalAgendaCalendarItem[]> = computed(() => {
    this.date();
    const getTimes = createTimesFormat(this.timezone());
    const sessions = this.changedSessions();
    return untracked(() => sessions.map((item) => this.createItem(item, getTimes(item))));
  });

  private createItem(item: ScheduledItem, times: string): PersonalAgendaCalendarItem {
    const { start, end, title, session, meeting_id } = item;
    const clickItem$ = new Subject<void>();
    clickItem$.subscribe(() => (session ? this.sessionClick.emit(session) : this.meetingClick.emit()));
    return {
      id: crypto.randomUUID(),
      start,
      end,
      group: '',
      component: PersonalAgendaCalendarItemComponent,
      componentInputs: {
        title: title ?? '',
        times,
        location: getLocation(session),
        isMeeting: !!meeting_id,
        end,
        ...getCardColours(session, this.app()),
      },
      componentOutputs: { clickItem$ },
      inputsUpdated: new Subject<void>(),
    };
  }
}
