/*
 * Makes its host a button for mouse and keyboard: a click, Enter and Space all end in `open`,
 * which hands the person and the event to the service.
 */
import { Directive, inject, input } from '@angular/core';
import { translate } from '@ngx-translate/core';
import { PersonPopoverService } from './person-popover.service';
import { PersonReference } from './person-reference';

/** Makes an avatar or a name open the card about its person. */
@Directive({
  selector: '[ovPersonPopover]',
  host: {
    role: 'button',
    tabindex: '0',
    '[attr.aria-label]': 'person().first_name ? label() : null',
    '(click)': 'open($event)',
    '(keydown.enter)': 'open($event)',
    '(keydown.space)': 'open($event)',
  },
})
export class PersonPopoverDirective {
  private readonly personPopoverService = inject(PersonPopoverService);

  readonly person = input.required<PersonReference>({ alias: 'ovPersonPopover' });
  readonly showBackdrop = input(true);

  /**
   * The name is passed as a function because a required input can't be read yet while the fields
   * are set up.
   */
  protected readonly label = translate('PERSON_POPOVER_ARIA_LABEL', () => ({
    first_name: this.person().first_name,
  }));

  /** What lies around the element doesn't see the event. */
  protected open(event: Event): void {
    // Also keeps Space from scrolling the page.
    event.preventDefault();
    event.stopPropagation();
    void this.personPopoverService.display(this.person(), event, this.showBackdrop());
  }
}
