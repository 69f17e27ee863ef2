/*
 * Shows the scanned contacts from the store and turns what people do on the page into actions.
 * State flows one way: the facade's streams become signals for the template, and searching,
 * sorting, scrolling and scanning are dispatched back. The page does no loading itself; the
 * effects fetch and the reducer changes the list. Search text and order live in the store, so
 * later pages are read with the same query as the first.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Person } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { hasReachedEnd } from '@ui/lists/offset-list';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { ToolbarButtonComponent } from '../../toolbar-button.component';
import { UserBadgeContactCardComponent } from '../contact-card/user-badge-contact-card.component';
import { UserBadgeContactsFacadeService } from '../store/user-badge-contacts-facade.service';
import { UserBadgeContactsPageActions as PageActions } from '../store/user-badge-contacts.actions';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';

/** The people whose badges the signed-in person has scanned. */
@Component({
  selector: 'ov-user-badge-contacts-page',
  imports: [
    ContentScrollbarDirective,
    IconComponent,
    InfiniteScrollDirective,
    IonButton,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    SearchBarComponent,
    ToolbarButtonComponent,
    TranslatePipe,
    UserBadgeContactCardComponent,
  ],
  templateUrl: './user-badge-contacts-page.component.html',
  styleUrl: './user-badge-contacts-page.component.scss',
})
export class UserBadgeContactsPageComponent {
  private readonly facade = inject(UserBadgeContactsFacadeService);
  protected readonly personActions = inject(PersonActionService);

  /**
   * Templates reach only members of the class, so the enum is exposed through one.
   */
  protected readonly Order = UserBadgeContactsOrder;
  protected readonly searchControl = new FormControl('', { nonNullable: true });
  /**
   * Store selections emit at once on subscription, which requireSync depends on; it throws
   * otherwise. In return the signal's type has no undefined, and hasReachedEnd can use the list
   * directly.
   */
  protected readonly contacts = toSignal(this.facade.getPageContacts(), { requireSync: true });
  protected readonly hasReachedEnd = computed(() => hasReachedEnd(this.contacts()));
  /**
   * Without requireSync the types of order and search include undefined, which the template has to
   * allow for.
   */
  protected readonly order = toSignal(this.facade.getPageOrder());
  protected readonly search = toSignal(this.facade.getPageSearch());

  constructor() {
    // The subscription ends with the page. takeUntilDestroyed is called without an argument and
    // therefore has to run in an injection context such as this constructor.
    inject(SearchService)
      .getSearchObservable(this.searchControl)
      .pipe(takeUntilDestroyed())
      .subscribe((search) => this.facade.dispatch(PageActions.submitSearch({ search })));
  }

  protected setOrder(order: UserBadgeContactsOrder): void {
    // The reducer empties the list for the new order, and an effect then asks for contacts, so
    // nothing more has to be dispatched here.
    this.facade.dispatch(PageActions.setOrder({ order }));
  }

  protected loadMore(): void {
    // The same action loads the first page and later ones: where to go on is worked out from the
    // list in the store, so no offset is passed.
    this.facade.dispatch(PageActions.getContacts());
  }

  protected scan(): void {
    this.facade.dispatch(PageActions.openScanModal());
  }

  protected openMenu(event: Event, person: Person): void {
    // The event goes along because the effect hands it to the service that opens the popover.
    this.facade.dispatch(PageActions.openMorePopover({ event, person }));
  }
}
