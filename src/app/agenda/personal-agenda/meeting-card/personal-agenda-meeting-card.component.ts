/*
 * Takes a scheduled meeting and gives back a bare signal on a click. The output carries no id, so
 * the parent can react to the click but can't tell from it which meeting was meant.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TimezoneModule } from '@ui/time/timezone.module';
import { ScheduledItem } from '../../agenda.models';

/** A meeting among the sessions of one's schedule. */
@Component({
  selector: 'ov-personal-agenda-meeting-card',
  imports: [TimezoneModule, TranslatePipe],
  templateUrl: './personal-agenda-meeting-card.component.html',
  styleUrl: './personal-agenda-meeting-card.component.scss',
})
export class PersonalAgendaMeetingCardComponent {
  readonly meeting = input.required<ScheduledItem>();
  readonly clickMeeting = output<void>();
}
