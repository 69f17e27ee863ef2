/*
 * Turns the scheduled items of a day into items for the shared calendar grid and turns clicks on
 * them back into outputs. The inputs feed computed signals, so a new day, list or zone rebuilds
 * what depends on it. Clicks take the other way: the cards share one subject, and the constructor
 * sorts its links into session and meeting clicks.
 */
import { Component, computed, input, output } from '@angular/core';
import { Subject } from 'rxjs';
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
  PersonalAgendaCalendarItemOutputs,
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
  /** The zone that times are shown in. */
  readonly timezone = input.required<string>();

  readonly sessionClick = output<Pick<NonNullable<ScheduledItem['session']>, 'id' | 'module_id'>>();
  readonly meetingClick = output<void>();

  /**
   * One object for the cards of all items. It has to exist before the constructor subscribes,
   * which field order guarantees.
   */
  private readonly outputs: PersonalAgendaCalendarItemOutputs = { clickItem$: new Subject() };

  protected readonly mode = CalendarMode.DayView;
  protected readonly theme = CALENDAR_THEME;
  protected readonly day = computed(() => getDayBounds(this.date(), this.timezone()));

  /**
   * The formatter depends on the zone alone, so it is made once per run and reused for all items.
   */
  protected readonly calendarItems = computed(() => {
    const getTimes = createTimesFormat(this.timezone());
    return this.sessions().map((item) => this.createItem(item, getTimes(item)));
  });

  constructor() {
    // A link needs both ids to count as a session. A meeting has neither, so its click ends in the
    // second branch and tells no id.
    this.outputs.clickItem$.subscribe(({ moduleId, sessionId }) => {
      if (moduleId && sessionId) this.sessionClick.emit({ module_id: moduleId, id: sessionId });
      else this.meetingClick.emit();
    });
  }

  /**
   * The prefix in the id keeps a session and a meeting with the same number apart: 7 becomes
   * scheduled-session-7 or scheduled-meeting-7. For a meeting session is empty, so both ids in
   * linkId are undefined, which is what the click handler looks for. The colours are spread last
   * and would win over a field of the same name above them.
   */
  private createItem(item: ScheduledItem, times: string): PersonalAgendaCalendarItem {
    const { start, end, title, session, meeting_id } = item;
    return {
      id: session ? `scheduled-session-${session.id}` : `scheduled-meeting-${meeting_id}`,
      start,
      end,
      group: '',
      component: PersonalAgendaCalendarItemComponent,
      componentInputs: {
        linkId: { moduleId: session?.module_id, sessionId: session?.id },
        title: title ?? '',
        times,
        location: getLocation(session),
        isMeeting: !!meeting_id,
        ...getCardColours(session),
      },
      componentOutputs: this.outputs,
    };
  }
}
