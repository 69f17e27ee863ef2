import { Component } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { CssPropsDirective } from '@ui/directives/css-props.directive';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Track } from '../../agenda.models';
import { TrackChipsComponent } from '../../chips/track-chips.component';
import { CalendarItemCardDirective } from '../calendar-item-card.directive';
import { CalendarCardInputs, CalendarItem } from '../calendar.models';

export interface AgendaCalendarItemInputs extends CalendarCardInputs {
  sessionId: number;
  title: string;
  times: string;
  /** Names, or a translation key. */
  location: string;
  tracks: Track[];
  /** The places that are left; null without a limit. */
  attendees: number | null;
  /** It is in the signed-in person's schedule, or they are on its waiting list. */
  isTaken: boolean;
  toggleAttendingInProgress: boolean;
}

export interface AgendaCalendarItemOutputs {
  clickItem$: Subject<{ sessionId: number }>;
  clickTicket$: Subject<{ sessionId: number }>;
}

export type AgendaCalendarItem = CalendarItem<AgendaCalendarItemInputs, AgendaCalendarItemOutputs>;

/** A session in the agenda's calendar. */
@Component({
  selector: 'ov-agenda-calendar-item',
  imports: [
    CssPropsDirective,
    IconComponent,
    IonSpinner,
    TooltipDirective,
    TrackChipsComponent,
    TranslatePipe,
  ],
  templateUrl: './agenda-calendar-item.component.html',
  styleUrls: ['../calendar-item-card.scss', './agenda-calendar-item.component.scss'],
})
export class AgendaCalendarItemComponent extends CalendarItemCardDirective<
  AgendaCalendarItemInputs,
  AgendaCalendarItemOutputs
> {}
