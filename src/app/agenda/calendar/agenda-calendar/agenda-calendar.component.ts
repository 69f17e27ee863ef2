import { Component, input, output } from '@angular/core';
import { AppSettings } from '@core/store/app-settings.models';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { AgendaModuleSettings, ScheduleListItem, Session, Track } from '../../agenda.models';

/** One day of an agenda as a time grid. Fills its container and scrolls by itself. */
@Component({
  selector: 'ov-agenda-calendar',
  imports: [NoDataComponent],
  template: `
    @if (!sessions().length) {
      <ov-no-data [message]="hasFiltered() ? 'AGENDA_NO_RESULTS_TRACKS' : 'AGENDA_NO_SAVED_SESSIONS_TITLE'" />
    }
  `,
  styles: `
    :host {
      display: block;
      block-size: 100%;
    }
  `,
})
export class AgendaCalendarComponent {
  /** The day's midnight in the zone that times are shown in. */
  readonly date = input.required<number>();
  readonly sessions = input.required<ScheduleListItem[]>();
  /** Ids of the sessions in the signed-in person's schedule. */
  readonly personalAgenda = input<number[]>([]);
  /** Ids of the sessions whose booking is being changed. */
  readonly togglingSessionsInProgress = input<number[]>([]);
  readonly hasFiltered = input(false);
  readonly tracks = input<Track[]>([]);
  /** What the columns stand for. */
  readonly groupBy = input.required<AgendaModuleSettings['group_sessions_by']>();
  readonly app = input.required<AppSettings>();
  /** The zone that times are shown in. */
  readonly timezone = input.required<string>();

  /** The session's id. */
  readonly sessionClick = output<number>();
  readonly ticketClick = output<Session>();
}
