import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { IfAuthenticatedDirective } from '@ui/directives/if-authenticated.directive';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { ActionPopoverDirective } from '../action-popover/action-popover.directive';
import { injectContactOptions } from '../contact-options';
import { OnlineStatusComponent } from '../online-status/online-status.component';
import { PersonIconComponent } from '../person-icon/person-icon.component';
import { PersonNameComponent } from '../person-name/person-name.component';
import { PersonHeaderAction, PersonHeaderActions } from './person-header-action';
import { PersonHeaderButtonComponent } from './person-header-button.component';

/** Who somebody is and the ways to contact them, at the top of their page or of a chat with them. */
@Component({
  selector: 'ov-person-header',
  imports: [
    ActionPopoverDirective,
    IfAuthenticatedDirective,
    OnlineStatusComponent,
    PersonHeaderButtonComponent,
    PersonIconComponent,
    PersonNameComponent,
    TagListComponent,
    TranslatePipe,
  ],
  templateUrl: './person-header.component.html',
  styleUrl: './person-header.component.scss',
  host: { '[class.gives-way]': 'givesWay()' },
})
export class PersonHeaderComponent {
  protected readonly personActions = inject(PersonActionService);

  readonly person = input<Person>();
  /** Null takes the whole row of buttons away. */
  readonly actions = input<PersonHeaderActions | null>({});
  /** For a page that needs the room itself, such as a chat: on a low screen only the name and the buttons stay. */
  readonly givesWay = input(false, { transform: booleanAttribute });

  protected readonly options = injectContactOptions(this.person);
  protected readonly tags = computed(() => [
    ...(this.person()?.tags ?? []),
    ...(this.person()?.user_tags ?? []),
  ]);

  protected readonly isOn = computed(() => {
    const actions = this.actions();
    const isOn = (action: PersonHeaderAction): boolean => actions?.[action] !== false;
    return {
      email: isOn(PersonHeaderAction.Email),
      videoCall: isOn(PersonHeaderAction.VideoCall),
      phone: isOn(PersonHeaderAction.Phone),
      website: isOn(PersonHeaderAction.Website),
      chat: isOn(PersonHeaderAction.Chat),
    };
  });
}
