/*
 * Lays out people as a grid or a plain list and reports the id of the one that is clicked. Each
 * item draws its card when it comes near, except the few picked here to be drawn at once.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { PeopleListItemComponent } from './people-list-item.component';

const LONGEST_ROW = 5;

@Component({
  selector: 'ov-people-list',
  imports: [PeopleListItemComponent, TranslatePipe],
  template: `
    <div role="list" [class.grid]="showGrid()" [attr.aria-label]="'PEOPLE_ARIA_LABEL_LIST' | translate">
      @for (person of people(); track person.id) {
        @boundary {
          <ov-people-list-item
            [attr.data-row]="person.id"
            [attr.aria-posinset]="rowsAbove() + $index + 1"
            [mode]="showGrid() ? 'grid' : 'auto'"
            [person]="person"
            [drawAtOnce]="firstToDraw().includes(person)"
            (personClicked)="goToDetails.emit(person.id)"
          />
        } @error {}
      }
    </div>
  `,
  styleUrl: './people-list.component.scss',
})
export class PeopleListComponent {
  readonly people = input.required<Person[]>();
  /** How many people of the whole list come before these. */
  readonly rowsAbove = input.required<number>();
  readonly showGrid = input(false);
  readonly goToDetails = output<number>();

  /** The first row of a new list, or the one that has joined right above those that were there. */
  protected readonly firstToDraw = linkedSignal<Person[], Person[]>({
    source: this.people,
    // A new list draws its first five. When 40 people join above the old first one, that one is
    // now at index 40, so 35 to 39 are drawn. When people are added below only, the first is the
    // same object as before and none are picked.
    computation: (people, previous) => {
      if (previous?.source.includes(people[0])) return [];
      const end = Math.max(
        LONGEST_ROW,
        people.findIndex(({ id }) => id === previous?.source.at(0)?.id),
      );
      return people.slice(end - LONGEST_ROW, end);
    },
  });
}
