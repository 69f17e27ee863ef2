/*
 * Draws one person as a button with icon, name and, where known, job title and company. A click is
 * emitted without a value, and without a person nothing is drawn.
 */
import { Component, computed, input, output } from '@angular/core';
import { PersonSummary } from '@people/people.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getTitledName } from '@people/person/person-name/name-parts';

@Component({
  selector: 'ov-session-people-item',
  imports: [PersonIconComponent],
  template: `
    @if (person(); as person) {
      <button type="button" (click)="personClicked.emit()">
        <ov-person-icon size="xlarge" [person]="person" />
        <span class="name">{{ name() }}</span>
        @if (person.job_title) {
          <span>{{ person.job_title }}</span>
        }
        @if (person.company) {
          <span>{{ person.company }}</span>
        }
      </button>
    }
  `,
  styleUrl: './session-people-item.component.scss',
})
export class SessionPeopleItemComponent {
  readonly person = input<PersonSummary>();
  readonly personClicked = output<void>();

  protected readonly name = computed(() => getTitledName(this.person()));
}
