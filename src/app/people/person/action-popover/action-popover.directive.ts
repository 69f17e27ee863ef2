/*
 * Turns a click on its host into a call of the popover service, with the kind, the content and the
 * click event, by which the popover finds its place.
 */
import { Directive, inject, input } from '@angular/core';
import { ActionPopoverType } from './action-popover-type';
import { ActionPopoverService } from './action-popover.service';

/** Makes a control offer what can be done with a contact detail. */
@Directive({ selector: '[ovActionPopover]', host: { '(click)': 'open($event)' } })
export class ActionPopoverDirective {
  private readonly actionPopover = inject(ActionPopoverService);

  /**
   * The alias lets the directive's own attribute carry the kind.
   */
  readonly actionType = input.required<ActionPopoverType>({ alias: 'ovActionPopover' });
  readonly actionContent = input.required<string>();

  protected open(event: Event): void {
    void this.actionPopover.display(this.actionType(), this.actionContent(), event);
  }
}
