/*
 * Lays out sessions as one list or, for search results, as a list per day. It passes state down to
 * the schedule lists and their events up to the page, and changes nothing itself. Which sessions
 * are being booked or are already taken comes as lists of ids next to the sessions.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ScrollToDirective } from '@ui/scrolling/scroll-to.directive';
import { LocalisedTimezonePipe } from '@ui/time/localised-timezone.pipe';
import { AgendaCardFeatures, AgendaDateSeparation, ScheduleListItem, Session } from '../../agenda.models';
import { isOnNow } from '../../schedule-list/is-on-now';
import { ScheduleListComponent } from '../../schedule-list/schedule-list.component';

/** The sessions of one day, or those that a search found, day by day. */
@Component({
  selector: 'ov-agenda-module-list',
  imports: [
    LocalisedTimezonePipe,
    NgTemplateOutlet,
    NoDataComponent,
    ScheduleListComponent,
    ScrollToDirective,
    TranslatePipe,
  ],
  templateUrl: './agenda-module-list.component.html',
  styleUrl: './agenda-module-list.component.scss',
})
export class AgendaModuleListComponent {
  readonly sessions = input.required<readonly ScheduleListItem[]>();
  readonly enabledFeatures = input.required<AgendaCardFeatures>();
  /**
   * Several bookings can be under way at once, hence a list of ids and not a single one.
   */
  readonly togglingSessionsInProgress = input<readonly number[]>();
  readonly personalAgendaSessions = input<readonly number[]>();
  readonly personalWaitingListSessions = input<readonly number[]>();
  readonly hasSearched = input(false);
  readonly hasFiltered = input(false);
  readonly dateSeparated = input(false);
  readonly dateSeparations = input<readonly AgendaDateSeparation[]>([]);
  /** At the first session that is on, or else today. */
  readonly opensAtNow = input(true);

  /** The session's id. */
  readonly sessionClick = output<number>();
  readonly sessionExpanded = output<number>();
  /**
   * Carries the whole session, where the two outputs above carry its id.
   */
  readonly ticketClick = output<Session>();

  /** Its list opens at what is on. */
  protected hasSessionOn({ sessions }: AgendaDateSeparation): boolean {
    // One session that is on is enough; a day without sessions gives false.
    return sessions.some(({ slim }) => isOnNow(slim));
  }
}
