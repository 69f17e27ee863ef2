/*
 * Draws the button that opens and closes a card's details. It keeps no state of its own: a click
 * is reported to the card, and the new state comes back through the input, which turns the arrow
 * and updates aria-expanded. KeepTapDirective on the host stops the click there, as it would open
 * the session otherwise.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { KeepTapDirective } from '../keep-tap.directive';

/** The bar at the foot of a card that shows speakers and documents. */
@Component({
  selector: 'ov-agenda-card-expand-button',
  imports: [IconComponent, TranslatePipe],
  hostDirectives: [KeepTapDirective],
  template: `
    <button
      type="button"
      [attr.aria-expanded]="expanded()"
      [attr.aria-label]="'AGENDA_CARDS_DETAILS_LABEL' | translate"
      (click)="toggleExpandedClicked.emit()"
    >
      <ov-icon [name]="expanded() ? 'keyboard_arrow_up' : 'keyboard_arrow_down'" />
    </button>
  `,
  styles: `
    button {
      display: block;
      inline-size: 100%;
      padding: 0.25rem;
      border: 0;
      border-block-start: 1px solid color-mix(in srgb, currentcolor 10%, transparent);
      background: none;
      color: inherit;
      cursor: pointer;

      &:hover {
        background: color-mix(in srgb, currentcolor 5%, transparent);
      }

      &:focus-visible {
        outline-offset: -4px;
        box-shadow: none;
      }
    }

    ov-icon {
      display: block;
      margin: auto;
      opacity: 0.7;
    }
  `,
})
export class AgendaCardExpandButtonComponent {
  readonly expanded = input.required<boolean>();
  /**
   * Carries no value, so the receiver has to toggle its own state.
   */
  readonly toggleExpandedClicked = output<void>();
}
