import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getFullName } from '@people/person/person-name/name-parts';
import { StaggerFadeDirective } from '@ui/directives/stagger-fade.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { hasReachedEnd, OffsetList } from '@ui/lists/offset-list';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { BusinessCardSkeletonComponent } from '../../business-card/business-card-skeleton.component';
import { BusinessCardComponent } from '../../business-card/business-card.component';
import { BusinessCardRequest } from '../user-business-cards.models';

/** Cards that lie fanned out, so that the top of each shows. */
@Component({
  selector: 'ov-user-business-cards-contacts-list',
  imports: [
    BusinessCardComponent,
    BusinessCardSkeletonComponent,
    InfiniteScrollDirective,
    LoadFailureComponent,
    StaggerFadeDirective,
    TranslatePipe,
  ],
  templateUrl: './user-business-cards-contacts-list.component.html',
  styleUrls: ['../list.scss', './user-business-cards-contacts-list.component.scss'],
})
export class UserBusinessCardsContactsListComponent {
  readonly contacts = input.required<OffsetList<BusinessCardRequest>>();
  /** The contacts without the selected one. */
  readonly pile = input.required<BusinessCardRequest[]>();
  readonly searching = input(false);
  readonly selectContact = output<BusinessCardRequest>();
  readonly loadMore = output();

  protected readonly getFullName = getFullName;
  protected readonly hasReachedEnd = computed(() => hasReachedEnd(this.contacts()));

  /** Stays true, so that the rows fade in one by one on the first sight only and not after every search. */
  protected readonly hasShownRows = linkedSignal<boolean, boolean>({
    source: () => this.pile().length > 0,
    computation: (hasRows, previous) => hasRows || !!previous?.value,
  });

  /** The rows that placeholders take. */
  protected readonly placeholders = computed(() =>
    this.contacts().isLoading ? [0, 1, 2, 3, 4].map((row) => this.pile().length + row) : [],
  );
  protected readonly rowCount = computed(() => this.pile().length + this.placeholders().length);
}
