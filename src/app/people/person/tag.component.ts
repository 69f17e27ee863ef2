import { Component, input } from '@angular/core';
import { PersonPopoverDirective } from './person-popover/person-popover.directive';

/** Mentions a person, and opens the card about them. */
@Component({
  selector: 'ov-tag',
  imports: [PersonPopoverDirective],
  template: '<span [ovPersonPopover]="{ id: personId() }"><ng-content /></span>',
  styleUrl: './tag.component.scss',
})
export class TagComponent {
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly personId = input('', { alias: 'data-tagged-id' });
}
