/*
 * Wraps a player's picture in a button whose spoken description gives rank and score. The list row
 * and the podium both use it and turn its click into their own event.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonIconComponent, PersonIconSize } from '@people/person/person-icon/person-icon.component';
import { LeaderboardEntry } from '../gamification.models';

/** A player's picture, which leads to their profile. */
@Component({
  selector: 'ov-player-button',
  imports: [PersonIconComponent, TranslatePipe],
  template: `
    @let person = player().person_inline;
    <button
      type="button"
      [disabled]="!person"
      [attr.aria-label]="'PERSON_POPOVER_ARIA_LABEL' | translate: { first_name: person?.first_name ?? '' }"
      attr.aria-description="{{ 'GAMIFICATION_RANK' | translate }} {{ player().position }}, {{
        player().score
      }} {{ 'GAMIFICATION_POINTS' | translate }}"
      (click)="clicked.emit()"
    >
      <ov-person-icon [person]="person" [size]="size()" />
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
  /**
   * If person_inline is null there is no profile to open, so the button is disabled and the label
   * gets an empty first name.
   */
  readonly player = input.required<LeaderboardEntry>();
  readonly size = input<PersonIconSize>('medium');
  /**
   * A disabled button fires no click, so this emits only for an entry that has a person.
   */
  readonly clicked = output();
}
