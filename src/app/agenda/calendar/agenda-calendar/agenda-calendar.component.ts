/*
 * Turns the sessions of a day into cards for the calendar grid, grouped into columns by location
 * or by top-level track. The cards and the order of the columns are computed from the inputs, so a
 * change of a booking or of the grouping rebuilds them. Clicks come back from the cards through
 * shared subjects and leave as outputs of this component.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { Subject } from 'rxjs';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ScheduleListItem, Session, Track } from '../../agenda.models';
import {
  AgendaCalendarItem,
  AgendaCalendarItemComponent,
  AgendaCalendarItemInputs,
  AgendaCalendarItemOutputs,
} from '../agenda-calendar-item/agenda-calendar-item.component';
import { CalendarComponent } from '../calendar/calendar.component';
import {
  CALENDAR_THEME,
  createTimesFormat,
  getCardColours,
  getDayBounds,
  getLocation,
  NO_LOCATION,
} from '../calendar-items';
import { CalendarGroupBy, CalendarMode } from '../calendar.models';

/**
 * A translation key that stands in as the column of sessions without a top-level track.
 */
const NO_FILTERS = 'AGENDA_CALENDAR_NO_FILTERS';

/** One day of an agenda as a time grid. Fills its container and scrolls by itself. */
@Component({
  selector: 'ov-agenda-calendar',
  imports: [CalendarComponent, LoadingSpinnerComponent, NoDataComponent],
  templateUrl: './agenda-calendar.component.html',
  styleUrl: './agenda-calendar.component.scss',
})
export class AgendaCalendarComponent {
  /** The day's midnight in the zone that times are shown in. */
  readonly date = input.required<number>();
  readonly sessions = input.required<ScheduleListItem[]>();
  /** The day's sessions are on their way. */
  readonly loading = input(false);
  /** Ids of the sessions in the signed-in person's schedule. */
  readonly personalAgenda = input<number[]>([]);
  /**
   * May be missing, in which case no session counts as being on the waiting list.
   */
  readonly personalWaitingListSessions = input<readonly number[]>();
  /** Ids of the sessions whose booking is being changed. */
  readonly togglingSessionsInProgress = input<number[]>([]);
  readonly hasFiltered = input(false);
  readonly tracks = input<Track[]>([]);
  readonly groupBy = input.required<CalendarGroupBy>();
  /** The zone that times are shown in. */
  readonly timezone = input.required<string>();

  /** The session's id. */
  readonly sessionClick = output<number>();
  readonly ticketClick = output<Session>();

  /**
   * One pair of subjects serves all cards, which is why each event has to say which session it is
   * about.
   */
  private readonly outputs: AgendaCalendarItemOutputs = {
    clickItem$: new Subject(),
    clickTicket$: new Subject(),
  };

  protected readonly mode = CalendarMode.GroupedDayView;
  protected readonly theme = CALENDAR_THEME;
  protected readonly day = computed(() => getDayBounds(this.date(), this.timezone()));

  /**
   * A session gives one item for each of its columns, so there can be more items than sessions.
   * The times are formatted once per session and shared by its items.
   */
  protected readonly calendarItems = computed(() => {
    const getTimes = createTimesFormat(this.timezone());
    return this.sessions().flatMap(({ slim }) => this.createItems(slim, getTimes(slim)));
  });

  /**
   * Each column appears once, by name and regardless of case, with the placeholders at the end.
   * The first comparison gives 0 for two real names, and then the alphabet decides: "Room b", the
   * placeholder for no location and "room A" become "room A", "Room b", placeholder.
   */
  private readonly groups = computed(() => {
    const placeholders = [NO_LOCATION, NO_FILTERS];
    return [...new Set(this.calendarItems().map(({ group }) => group))].sort(
      (a, b) =>
        Number(placeholders.includes(a)) - Number(placeholders.includes(b)) ||
        a.toLowerCase().localeCompare(b.toLowerCase()),
    );
  });

  /** The columns of the day before stay until those of the next are known. */
  protected readonly groupOrder = linkedSignal<string[] | undefined, string[]>({
    // Undefined stands for "not known yet" and keeps the previous columns. A loaded day without
    // sessions gives an empty array instead, which does replace them.
    source: () => (this.loading() ? undefined : this.groups()),
    computation: (groups, previous) => groups ?? previous?.value ?? [],
  });

  constructor() {
    this.outputs.clickItem$.subscribe(({ sessionId }) => this.sessionClick.emit(sessionId));
    this.outputs.clickTicket$.subscribe(({ sessionId }) => {
      // The card knows the id alone, while the output hands over the whole session. If the session
      // has left the list in the meantime, nothing is emitted.
      const session = this.sessions().find(({ slim }) => slim.id === sessionId);
      if (session) this.ticketClick.emit(session.slim);
    });
  }

  /**
   * Builds the inputs once, and the items of a session in several columns share them.
   */
  private createItems(session: Session, times: string): AgendaCalendarItem[] {
    const { id, start, end, title, tracks, remaining_places } = session;
    const componentInputs: AgendaCalendarItemInputs = {
      sessionId: id,
      title,
      times,
      location: getLocation(session),
      tracks,
      attendees: remaining_places,
      isTaken: this.personalAgenda().includes(id) || !!this.personalWaitingListSessions()?.includes(id),
      toggleAttendingInProgress: this.togglingSessionsInProgress().includes(id),
      ...getCardColours(session),
    };
    // The index keeps the ids apart: session 7 in two rooms becomes calendar-session-7-0 and
    // calendar-session-7-1.
    return this.getGroups(session).map((group, index) => ({
      id: `calendar-session-${id}-${index}`,
      start,
      end,
      group,
      component: AgendaCalendarItemComponent,
      componentInputs,
      componentOutputs: this.outputs,
    }));
  }

  /** The columns that hold a session. */
  private getGroups({ location, tracks }: Session): string[] {
    // A session in two rooms stands in both columns. Empty names are left out, and the placeholder
    // makes sure that a session without any name still has a column.
    if (this.groupBy() === CalendarGroupBy.location) {
      const places = location.map(({ location_name }) => location_name).filter(Boolean);
      return places.length ? places : [NO_LOCATION];
    }
    // Child tracks get no column of their own. With track 2 at the top and track 5 below it, a
    // session with both stands under 2 only, and one with just 5 goes to the placeholder. The
    // level is looked up in the component's own list of tracks, so while that is empty, all
    // sessions land in the placeholder's column.
    const topLevel = this.tracks().filter(({ parent_track }) => !parent_track);
    const names = tracks
      .filter(({ id }) => topLevel.some((track) => track.id === id))
      .map(({ name }) => name)
      .filter(Boolean);
    return names.length ? names : [NO_FILTERS];
  }
}
