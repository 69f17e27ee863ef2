/*
 * Offers people as invitees and reports the whole changed selection to the parent, which owns it.
 * Opening the strip, or changing the company while it is open, empties the search and starts the
 * store again at page 1. After that the two modes differ: among everybody, typed text goes to the
 * store as a new query, while among a company's representatives it only filters the people already
 * loaded. The people left after filtering feed both the options and the count.
 */
import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, filter } from 'rxjs';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { Contact } from '@people/people.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { FoundCountComponent } from '@ui/search/found-count.component';
import { MeetingsPeoplePaginationStore } from './meetings-people-pagination.store';

const PAGE_SIZE = 20;
/**
 * The limit per page when a company is given. The search by name then looks only through what has
 * been loaded.
 */
const MOST_REPRESENTATIVES = 40;
const SEARCH_DELAY = 300;

/** Chooses invitees among everybody, page by page, or among a company's representatives. */
@Component({
  selector: 'ov-meetings-paginated-people-select',
  imports: [
    FoundCountComponent,
    IconButtonComponent,
    IconComponent,
    InfiniteScrollDirective,
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PersonIconComponent,
    PersonNameComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  providers: [MeetingsPeoplePaginationStore],
  templateUrl: './meetings-paginated-people-select.component.html',
  styleUrl: './meetings-paginated-people-select.component.scss',
})
export class MeetingsPaginatedPeopleSelectComponent {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  /**
   * Provided by this component, so each instance has its own query and pages.
   */
  protected readonly store = inject(MeetingsPeoplePaginationStore);

  readonly selected = input.required<Contact[]>();
  readonly excludeIds = input<number[]>([]);
  readonly companyId = input<number>();
  /**
   * Carries the complete new selection, not just the person who was added or removed.
   */
  readonly changePerson = output<Contact[]>();

  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');
  private readonly strip = viewChild<ElementRef<HTMLElement>>('strip');

  protected readonly getFullName = getFullName;
  protected readonly isOpen = signal(false);
  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly isLoading = toSignal(this.store.isLoading$);
  protected readonly hasFailed = toSignal(this.store.hasFailed$);
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedEnd$);

  private readonly searchText = toSignal(this.search.valueChanges, { initialValue: '' });
  private readonly resource = toSignal(this.store.resource$);

  /** With those who are chosen already. */
  private readonly people = computed(() => {
    // Excluded people are dropped here on the client, so a page of 20 can show fewer than 20.
    const people = (this.resource()?.results ?? []).filter(({ id }) => !this.excludeIds().includes(id));
    if (!this.companyId()) return people;
    // Reached only with a company: the text never went to the store, so it is applied here,
    // together with both booking flags.
    const text = this.searchText().toLowerCase();
    return people.filter(
      (person) =>
        person.meeting_booking_enabled &&
        person.meeting_booking_allowed &&
        getFullName(person).toLowerCase().includes(text),
    );
  });

  /**
   * The chosen are removed here and not in `people`, so that choosing somebody doesn't lower the
   * count of those found.
   */
  protected readonly options = computed(() => {
    const chosen = this.selected().map(({ id }) => id);
    return this.people().filter(({ id }) => !chosen.includes(id));
  });

  /**
   * Until the end is reached only the store's total is known, and it still includes excluded
   * people. With 45 in all and 2 of them excluded, it gives 45 at first and 43 once everybody is
   * loaded.
   */
  protected readonly found = computed(() => {
    if (this.isLoading()) return undefined;
    return this.hasReachedEnd() ? this.people().length : this.resource()?.count;
  });

  constructor() {
    effect(() => {
      const companyId = this.companyId();
      if (!this.isOpen()) return;
      // Only the company and the open state may run this effect again; a signal read during the
      // reset or the start must not become a dependency.
      untracked(() => {
        // The reset marks the box as pristine before it emits, and the filter below relies on that
        // to ignore the change.
        this.search.reset();
        this.store.initialise({ page: 1, limit: companyId ? MOST_REPRESENTATIVES : PAGE_SIZE, companyId });
      });
    });
    this.search.valueChanges
      .pipe(
        // The representatives are all there. And opening the strip empties the box, which is no search.
        filter(() => this.search.dirty && !this.companyId()),
        debounceTime(SEARCH_DELAY),
        takeUntilDestroyed(),
      )
      .subscribe((search) => {
        // A new search has its own pages, so it begins at the first one, and the strip goes back
        // to its start if it is on screen.
        this.store.patchQuery({ page: 1, search });
        this.strip()?.nativeElement.scrollTo({ left: 0 });
      });
  }

  /**
   * Leaves the text and the loaded people alone; the next opening clears them.
   */
  closeResults(): void {
    this.isOpen.set(false);
  }

  /**
   * Doesn't look for duplicates: it counts on `options` having left out those who are chosen.
   */
  protected select(person: Contact): void {
    this.change([...this.selected(), person]);
  }

  protected remove(person: Contact): void {
    this.change(this.selected().filter(({ id }) => id !== person.id));
    void this.announcer.announce('DIALOG_SUCCESS_MESSAGE');
  }

  /** The keyboard goes to the heading: on the next person's button a second Return would change them too. */
  private change(people: Contact[]): void {
    // Focus moves before the parent hears of the change, while the pressed button is still there;
    // `preventScroll` keeps the page from jumping to the heading.
    this.heading().nativeElement.focus({ preventScroll: true });
    this.changePerson.emit(people);
  }
}
