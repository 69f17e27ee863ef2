import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Contact } from '@people/people.models';
import { IfAuthenticatedDirective } from '@ui/directives/if-authenticated.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { OnlineStatusComponent } from '../online-status/online-status.component';
import { PersonIconComponent } from '../person-icon/person-icon.component';
import { getFullName } from '../person-name/name-parts';
import { PersonNameComponent } from '../person-name/person-name.component';

/** One person in a list or grid of people. Buttons for the action row are placed inside the element. */
@Component({
  selector: 'ov-people-card',
  imports: [
    ImageDimensionsPipe,
    IconComponent,
    IfAuthenticatedDirective,
    OnlineStatusComponent,
    PersonIconComponent,
    PersonNameComponent,
    TagListComponent,
    TranslatePipe,
  ],
  templateUrl: './people-card.component.html',
  styleUrl: './people-card.component.scss',
  host: { class: 'ov-fade-in' },
})
export class PeopleCardComponent {
  readonly person = input<Contact | null>();
  /** "auto" lays the card out in a row on wide screens; any other mode keeps the column. */
  readonly mode = input('auto');
  readonly displayMoreButton = input(false, { transform: booleanAttribute });
  readonly displayActions = input(false, { transform: booleanAttribute });
  readonly displayStatus = input(false, { transform: booleanAttribute });
  readonly canClick = input(false, { transform: booleanAttribute });
  readonly personClicked = output<void>();
  /** Stop the event where the card behind the button is not to be clicked as well. */
  readonly moreButtonClicked = output<Event>();

  /** The same for the cover and the avatar, so that one download serves both. */
  protected readonly pictureSize = 256;
  protected readonly name = computed(() => getFullName(this.person()));
  protected readonly tags = computed(() => [
    ...(this.person()?.tags ?? []),
    ...(this.person()?.user_tags ?? []),
  ]);

  protected select(): void {
    if (this.canClick()) this.personClicked.emit();
  }
}
