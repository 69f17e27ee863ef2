/*
 * Draws one attendee as an icon with up to three texts beside it, all taken from a single required
 * input.
 */
import { Component, input } from '@angular/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { SessionPerson } from '../../agenda.models';

@Component({
  selector: 'ov-session-attendee-item',
  imports: [PersonIconComponent, PersonNameComponent],
  template: `
    <ov-person-icon [person]="attendee()" />
    <span class="texts">
      @if (attendee().first_name && attendee().last_name) {
        <ov-person-name class="name" [person]="attendee()" />
      }
      @if (attendee().job_title; as jobTitle) {
        <span>{{ jobTitle }}</span>
      }
      @if (attendee().company; as company) {
        <span>{{ company }}</span>
      }
    </span>
  `,
  styleUrl: './session-attendee-item.component.scss',
})
export class SessionAttendeeItemComponent {
  /**
   * The name needs both its parts: somebody with only a first name gets no name here. Job title
   * and company don't depend on it or on each other.
   */
  readonly attendee = input.required<SessionPerson>();
}
