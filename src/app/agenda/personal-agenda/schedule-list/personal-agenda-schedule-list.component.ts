/*
 * Lists a day's sessions and meetings as cards and passes clicks and expansions up to the parent.
 * It asks for no data itself: each entry holds the slim item and, once loaded, its expanded
 * details. The parent reacts to sessionExpanded by loading them, and they come back through the
 * input.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AgendaCardComponent } from '../../agenda-card/agenda-card.component';
import { AgendaCardFeatures, ScheduledItem, ScheduleListItem } from '../../agenda.models';
import { injectIsOnNow } from '../../schedule-list/is-on-now';
import { PersonalAgendaMeetingCardComponent } from '../meeting-card/personal-agenda-meeting-card.component';

type ScheduledSession = NonNullable<ScheduledItem['session']>;

/** What somebody has on in a day, in its order. Nothing can be added or removed here. */
@Component({
  selector: 'ov-personal-agenda-schedule-list',
  imports: [AgendaCardComponent, PersonalAgendaMeetingCardComponent, TranslatePipe],
  templateUrl: './personal-agenda-schedule-list.component.html',
  styles: ':host { display: block; }',
  host: { role: 'list' },
})
export class PersonalAgendaScheduleListComponent {
  readonly sessions = input.required<ScheduleListItem<ScheduledItem>[]>();

  readonly sessionClick = output<ScheduledSession>();
  readonly sessionExpanded = output<ScheduledSession>();
  readonly meetingClick = output<void>();

  protected readonly enabledFeatures: AgendaCardFeatures = {
    expand_show_documents: true,
    expand_show_features: true,
    expand_show_location: true,
    expand_show_speakers: true,
    expand_show_subtitle: true,
  };
  /**
   * Meetings have no session, and flatMap drops the empty array put in their place. It is handed
   * over as a function because a required input can't be read yet while the fields are set up.
   */
  protected readonly isOnNow = injectIsOnNow(() => this.sessions().flatMap(({ slim }) => slim.session ?? []));
}
