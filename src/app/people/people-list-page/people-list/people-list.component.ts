import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { PeopleCardComponent } from '@ui/person/people-card/people-card.component';

@Component({
  selector: 'ov-people-list',
  imports: [PeopleCardComponent, TranslatePipe],
  template: `
    <div role="list" [class.grid]="showGrid()" [attr.aria-label]="'PEOPLE_ARIA_LABEL_LIST' | translate">
      @for (person of people(); track person.id) {
        <ov-people-card
          role="listitem"
          data-row
          canClick
          displayStatus
          [mode]="showGrid() ? 'grid' : 'auto'"
          [person]="person"
          (personClicked)="goToDetails.emit(person.id)"
        />
      }
    </div>
  `,
  styleUrl: './people-list.component.scss',
})
export class PeopleListComponent {
  readonly people = input.required<Person[]>();
  readonly showGrid = input(false);
  readonly goToDetails = output<number>();
}
