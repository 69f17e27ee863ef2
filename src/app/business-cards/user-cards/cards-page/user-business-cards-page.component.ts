/*
 * Joins one's own card, the requests and the contacts to one store: signals bring the state in,
 * and what the user does goes out as actions. Entering and leaving the page are actions too, sent
 * from the constructor and `ngOnDestroy`. The search text takes its own path through
 * `SearchService` and is listened to only while the box is open. What is done with the selected
 * contact goes through `run`, which calls a service or dispatches.
 */
import { afterRenderEffect, Component, ElementRef, inject, OnDestroy, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Action } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, skip, switchMap } from 'rxjs';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { DeparturesService } from '@core/routing/departures.service';
import { PersonActionService } from '@people/person-action.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { MyBusinessCardComponent } from '../../my-card/my-business-card.component';
import { ToolbarButtonComponent } from '../../toolbar-button.component';
import {
  ContactAction,
  UserBusinessCardsContactSelectedComponent,
} from '../contacts/user-business-cards-contact-selected.component';
import { UserBusinessCardsContactsListComponent } from '../contacts/user-business-cards-contacts-list.component';
import { UserBusinessCardsRequestsListComponent } from '../requests/user-business-cards-requests-list.component';
import { UserBusinessCardsPageActions as PageActions } from '../store/user-business-cards.actions';
import { UserBusinessCardsFacadeService } from '../store/user-business-cards-facade.service';
import { BusinessCardRequest, UserBusinessCardsContactsOrdering } from '../user-business-cards.models';
import { BusinessCardReverseComponent } from './business-card-reverse.component';

/** One's own card, the requests to exchange it, and the cards that one holds. */
@Component({
  selector: 'ov-user-business-cards-page',
  imports: [
    BusinessCardReverseComponent,
    ContentScrollbarDirective,
    IconComponent,
    IonButton,
    IonContent,
    MyBusinessCardComponent,
    PageComponent,
    SearchBarComponent,
    ToolbarButtonComponent,
    TranslatePipe,
    UserBusinessCardsContactSelectedComponent,
    UserBusinessCardsContactsListComponent,
    UserBusinessCardsRequestsListComponent,
  ],
  templateUrl: './user-business-cards-page.component.html',
  styleUrls: ['../panel.scss', './user-business-cards-page.component.scss'],
})
export class UserBusinessCardsPageComponent implements OnDestroy {
  private readonly facade = inject(UserBusinessCardsFacadeService);
  private readonly personActions = inject(PersonActionService);
  private readonly searches = inject(SearchService);
  private readonly urls = inject(UrlUtilityService);

  /**
   * Reads the element instead of the component, since the focus goes to the `input` inside it.
   * Undefined while no search bar is rendered.
   */
  private readonly searchBox = viewChild<SearchBarComponent, ElementRef<HTMLElement>>(SearchBarComponent, {
    read: ElementRef,
  });
  /**
   * Has to be rendered even when no contact is selected: `select` reads it right after
   * dispatching, and a required query throws when it finds nothing.
   */
  private readonly selectedView = viewChild.required(UserBusinessCardsContactSelectedComponent);

  protected readonly actions = PageActions;
  protected readonly Ordering = UserBusinessCardsContactsOrdering;
  protected readonly contactsSearchControl = new FormControl('', { nonNullable: true });

  protected readonly flipped = toSignal(this.facade.getFlipped());
  /**
   * `requireSync` keeps undefined out of the type, and throws if the stream doesn't emit at once
   * on subscription.
   */
  protected readonly requests = toSignal(this.facade.getRequests(), { requireSync: true });
  protected readonly contacts = toSignal(this.facade.getContacts(), { requireSync: true });
  protected readonly pile = toSignal(this.facade.getContactsWithoutSelected(), { requireSync: true });
  protected readonly selected = toSignal(this.facade.getContactsSelected());
  protected readonly query = toSignal(this.facade.getContactsQuery(), { requireSync: true });
  protected readonly searching = toSignal(this.facade.getContactsSearching(), { requireSync: true });

  constructor() {
    // The fields above are set up before this line, so the signals start with the state from
    // before `enterPage` and then follow it.
    this.dispatch(PageActions.enterPage({ isBack: !!inject(DeparturesService).getLast() }));
    // Closing the box switches to `EMPTY`, which also drops a search that is still pending.
    // `skip(1)` holds back the first term of each new search stream.
    this.facade
      .getContactsSearching()
      .pipe(
        // A search passes no term twice in a row: each opening of the box begins another, for the same term too.
        switchMap((isOpen) =>
          isOpen ? this.searches.getSearchObservable(this.contactsSearchControl).pipe(skip(1)) : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((search) => this.dispatch(PageActions.setContactsSearch({ search })));
    // Runs after rendering, when the input is in the DOM, and again when the query finds another
    // box or none.
    afterRenderEffect(() => this.searchBox()?.nativeElement.querySelector('input')?.focus());
  }

  ngOnDestroy(): void {
    this.dispatch(PageActions.leavePage());
  }

  protected dispatch(action: Action): void {
    this.facade.dispatch(action);
  }

  protected toggleSearch(): void {
    // `emitEvent: false` keeps `valueChanges` silent, so emptying the box isn't itself a search.
    // It comes before the toggle, so that a search begun by opening the box starts from the
    // emptied control.
    this.contactsSearchControl.setValue('', { emitEvent: false });
    this.dispatch(PageActions.toggleContactsSearching());
  }

  /** The focus follows the card out of the pile. */
  protected select(contact: BusinessCardRequest): void {
    this.dispatch(PageActions.selectContact({ contact }));
    this.selectedView().focus();
  }

  /**
   * Takes the contact that is selected at the time of the call, and does nothing without one.
   */
  protected run(action: ContactAction): void {
    const contact = this.selected();
    if (!contact) return;
    const { profile } = contact.card;
    switch (action) {
      case 'chat':
        return this.personActions.chat(profile);
      case 'phone':
        return this.urls.openPhoneNumber(profile.phone ?? '');
      case 'email':
        return this.urls.openEmail(profile.email ?? '');
      case 'videoCall':
        return this.personActions.videoCall(profile);
      case 'notes':
        return this.dispatch(PageActions.openNotesModal({ contact }));
      case 'download':
        return this.dispatch(PageActions.downloadContact({ id: contact.id }));
      case 'delete':
        // Carries no id, unlike the download: which contact goes depends on the selection that the
        // store holds.
        return this.dispatch(PageActions.deleteSelectedContact());
    }
  }
}
