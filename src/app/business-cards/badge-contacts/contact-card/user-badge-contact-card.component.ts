/*
 * Presents one scanned person and reports what was clicked, leaving the actions to the parent. The
 * name and the contact rights both follow the contact input, so a card that is given another
 * person brings them up to date.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { ActionPopoverDirective } from '@people/person/action-popover/action-popover.directive';
import { PeopleCardComponent } from '@people/person/people-card/people-card.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { injectContactRights } from '../../contact-rights';
import { ToolbarButtonComponent } from '../../toolbar-button.component';

/** Somebody whose badge was scanned, with the ways to reach them. */
@Component({
  selector: 'ov-user-badge-contact-card',
  imports: [
    ActionPopoverDirective,
    PeopleCardComponent,
    SvgIconComponent,
    ToolbarButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './user-badge-contact-card.component.html',
})
export class UserBadgeContactCardComponent {
  readonly contact = input.required<Person>();
  /**
   * Carries the DOM event, which the page needs along with the person to open the popover.
   */
  readonly moreClicked = output<Event>();
  readonly chatClicked = output();
  readonly videoCallClicked = output();

  protected readonly name = computed(() => getFullName(this.contact()));
  /**
   * Receives the signal itself rather than its value: a required input has no value yet while
   * fields are being initialised, and reading it here would throw.
   */
  protected readonly rights = injectContactRights(this.contact);
}
