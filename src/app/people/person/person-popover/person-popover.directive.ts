import { computed, Directive, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { translate } from '@ngx-translate/core';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { getNameParts } from '../person-name/name-parts';
import { PersonPopoverService } from './person-popover.service';
import { PersonReference } from './person-reference';

/** Makes an avatar or a name open the card about its person. */
@Directive({
  selector: '[ovPersonPopover]',
  host: {
    role: 'button',
    tabindex: '0',
    '[attr.aria-label]': 'name() ? label() : null',
    '(click)': 'open($event)',
    '(keydown.enter)': 'open($event)',
    '(keydown.space)': 'open($event)',
  },
})
export class PersonPopoverDirective {
  private readonly personPopoverService = inject(PersonPopoverService);
  private readonly visibility = toSignal(inject(PeopleFacadeService).getVisibility());

  readonly person = input.required<PersonReference>({ alias: 'ovPersonPopover' });
  readonly showBackdrop = input(true);

  /** As it may stand inside the element, so that people can press that by saying it. */
  protected readonly name = computed(() => {
    const person = this.person();
    const parts = getNameParts(person, this.visibility()).map(({ text }) => text);
    return parts.join(' ') || person.first_name;
  });
  protected readonly label = translate('PERSON_POPOVER_ARIA_LABEL', () => ({ first_name: this.name() }));

  /** What lies around the element doesn't see the event. */
  protected open(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    void this.personPopoverService.display(this.person(), event, this.showBackdrop());
  }
}
