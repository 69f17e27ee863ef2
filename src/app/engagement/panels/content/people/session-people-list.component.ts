/*
 * Lists people as buttons and turns a click on one, which has no value of its own, into that
 * person's id.
 */
import { Component, input, output } from '@angular/core';
import { PersonSummary } from '@people/people.models';
import { SessionPeopleItemComponent } from './session-people-item.component';

@Component({
  selector: 'ov-session-people-list',
  imports: [SessionPeopleItemComponent],
  template: `
    @for (person of people(); track person.id) {
      <ov-session-people-item
        role="listitem"
        [person]="person"
        (personClicked)="goToPerson.emit(person.id)"
      />
    }
  `,
  styleUrl: './session-people-list.component.scss',
  host: { role: 'list' },
})
export class SessionPeopleListComponent {
  /**
   * The type insists on an id, as rows are tracked by it and clicks emit it.
   */
  readonly people = input.required<(PersonSummary & { id: number })[]>();
  /** The person's id. */
  readonly goToPerson = output<number>();
}
