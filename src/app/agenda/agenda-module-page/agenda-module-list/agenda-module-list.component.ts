import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ScrollToDirective } from '@ui/lists/scroll-to.directive';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { AgendaCardFeatures, DateSeparation, ScheduleListItem, Session } from '../../agenda.models';
import { ScheduleListComponent } from '../../schedule-list/schedule-list.component';

/** The sessions of one day, or those that a search found, day by day. */
@Component({
  selector: 'ov-agenda-module-list',
  imports: [
    DateFormatPipe,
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
  readonly togglingSessionsInProgress = input<readonly number[]>();
  readonly personalAgendaSessions = input<readonly number[]>();
  readonly personalWaitingListSessions = input<readonly number[]>();
  readonly hasSearched = input(false);
  readonly hasFiltered = input(false);
  readonly dateSeparated = input(false);
  readonly dateSeparations = input<readonly DateSeparation[]>([]);

  /** The session's id. */
  readonly sessionClick = output<number>();
  readonly sessionExpanded = output<number>();
  readonly ticketClick = output<Session>();
}
