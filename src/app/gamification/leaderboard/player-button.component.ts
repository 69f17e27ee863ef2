import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Contact } from '@people/people.models';
import { PersonIconComponent, PersonIconSize } from '@people/person/person-icon/person-icon.component';

/** A player's picture, which leads to their profile. */
@Component({
  selector: 'ov-player-button',
  imports: [PersonIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [disabled]="!person()"
      [attr.aria-label]="'PERSON_POPOVER_ARIA_LABEL' | translate: { first_name: person()?.first_name ?? '' }"
      (click)="clicked.emit()"
    >
      <ov-person-icon [person]="person()" [size]="size()" />
    </button>
  `,
  styles: `
    button {
      display: block;
      padding: 0;
      border: 0;
      border-radius: 50%;
      background: none;
      font: inherit;
      cursor: pointer;

      &:disabled {
        cursor: default;
      }
    }
  `,
})
export class PlayerButtonComponent {
  readonly person = input.required<Contact | null>();
  readonly size = input<PersonIconSize>('medium');
  readonly clicked = output();
}
