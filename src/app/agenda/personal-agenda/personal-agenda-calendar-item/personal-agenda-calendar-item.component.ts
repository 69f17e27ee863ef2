/*
 * Defines what a card in the personal calendar is given and what it gives back, and binds both to
 * the component that draws it. The component adds no members of its own to the shared card
 * directive. Sessions and meetings use the same card, told apart by isMeeting for display and by
 * linkId for clicks.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { CssPropsDirective } from '@ui/directives/css-props.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CalendarItemCardDirective } from '../../calendar/calendar-item-card.directive';
import { CalendarCardInputs, CalendarItem } from '../../calendar/calendar.models';

/** The session that the card stands for; nothing for a meeting. */
interface PersonalAgendaLink {
  moduleId?: number;
  sessionId?: number;
}

export interface PersonalAgendaCalendarItemInputs extends CalendarCardInputs {
  linkId: PersonalAgendaLink;
  title: string;
  times: string;
  /** Names, or a translation key. */
  location: string;
  isMeeting: boolean;
}

/**
 * Whoever creates the items owns the subject and may share it among many cards, since the emitted
 * link tells which one was clicked.
 */
export interface PersonalAgendaCalendarItemOutputs {
  clickItem$: Subject<PersonalAgendaLink>;
}

export type PersonalAgendaCalendarItem = CalendarItem<
  PersonalAgendaCalendarItemInputs,
  PersonalAgendaCalendarItemOutputs
>;

/** A session or meeting in the calendar of one's own schedule. */
@Component({
  selector: 'ov-personal-agenda-calendar-item',
  imports: [CssPropsDirective, IconComponent, TranslatePipe],
  templateUrl: './personal-agenda-calendar-item.component.html',
  styleUrls: ['../../calendar/calendar-item-card.scss', './personal-agenda-calendar-item.component.scss'],
})
export class PersonalAgendaCalendarItemComponent extends CalendarItemCardDirective<
  PersonalAgendaCalendarItemInputs,
  PersonalAgendaCalendarItemOutputs
> {}
