/*
 * Chooses between a person's icon and a plain placeholder by comparing the id with the one
 * reserved for deleted people. The size reaches the icon as an input but the placeholder as a CSS
 * class: small sets a font size of 0.8rem, and the placeholder's 3em then come to 2.4rem.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DELETED_PERSON_ID } from '@chat/deleted-person';
import { PersonSummary } from '@people/people.models';
import { PersonIconComponent, PersonIconSize } from '@people/person/person-icon/person-icon.component';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { PersonIconDeletedComponent } from './person-icon-deleted.component';

/** The picture of somebody in a conversation, who may have been deleted. */
@Component({
  selector: 'ov-chat-avatar',
  imports: [PersonIconComponent, PersonIconDeletedComponent],
  template: `
    @if (isDeleted()) {
      <ov-person-icon-deleted [class]="size()" />
    } @else {
      <ov-person-icon [person]="person()" [size]="size()" [peopleVisibility]="visibility()" />
    }
  `,
  styles: `
    :host {
      flex: none;
    }

    .small {
      font-size: 0.8rem;
    }
  `,
})
export class ChatAvatarComponent {
  readonly person = input<PersonSummary>();
  readonly size = input<Extract<PersonIconSize, 'small' | 'medium'>>('small');

  /**
   * While no person is given, the comparison is false and the ordinary icon is shown.
   */
  protected readonly isDeleted = computed(() => this.person()?.id === DELETED_PERSON_ID);
  protected readonly visibility = toSignal(inject(PeopleFacadeService).getVisibility());
}
