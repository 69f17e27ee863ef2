/*
 * Runs the page that lists a people module: it reads the list's state through the facade as
 * signals, and answers what the user does by dispatching actions. The module id of the route sets
 * it going. Each new id clears the search, enters the page and starts to listen to the search
 * field afresh. Destroying the component dispatches that the page is left.
 */
import { Component, computed, effect, inject, OnDestroy, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, merge, skip, switchMap, take } from 'rxjs';
import { DeparturesService } from '@core/routing/departures.service';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { BannerAdComponent } from '@ui/adverts/banner-ad.component';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { ListSide } from '@ui/lists/list.models';
import { getPageNumbers } from '@ui/lists/page-window';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { TagFilterService } from '@ui/tags/tag-filter.service';
import { TagFiltersComponent } from '@ui/tags/tag-filters/tag-filters.component';
import { PeopleListFacadeService } from '../store/people-list-facade.service';
import { PeopleFilterActions, PeopleListActions } from '../store/people-list.actions';
import { PAGE_SIZE } from '../store/people-list.reducer';
import { PeopleListComponent } from './people-list/people-list.component';

/** Who is at the event. */
@Component({
  selector: 'ov-people',
  imports: [
    BannerAdComponent,
    ContentScrollbarDirective,
    IconComponent,
    InfiniteScrollDirective,
    IonButton,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    PeopleListComponent,
    SearchBarComponent,
    TagFiltersComponent,
    TranslatePipe,
  ],
  templateUrl: './people-list-page.component.html',
  styleUrl: './people-list-page.component.scss',
})
export class PeopleListPageComponent implements OnDestroy {
  private readonly departures = inject(DeparturesService);
  private readonly facade = inject(PeopleListFacadeService);
  private readonly searches = inject(SearchService);
  private readonly tagFilters = inject(TagFilterService);

  /**
   * With requireSync the signal has a value from the start and needs no undefined in its type, but
   * creating it throws if the observable doesn't emit at once. The initialising signal does
   * without, and may be undefined at first.
   */
  protected readonly list = toSignal(this.facade.getList(), { requireSync: true });
  protected readonly initialising = toSignal(this.facade.getListInitialising());
  protected readonly isLoading = toSignal(this.facade.isListLoading(), { requireSync: true });
  protected readonly people = toSignal(this.facade.getListPeople(), { requireSync: true });
  protected readonly scrollTopDisabled = toSignal(this.facade.getListScrollTopDisabled(), {
    requireSync: true,
  });
  protected readonly scrollBottomDisabled = toSignal(this.facade.getListScrollBottomDisabled(), {
    requireSync: true,
  });
  /**
   * A signal of its own, so that the effect that reads it runs when this flag changes, not at
   * every change of the list.
   */
  private readonly isReplacing = computed(() => this.list().isReplacing);

  private readonly content = viewChild.required(IonContent);
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly isWide$ = inject(BreakpointService).matches(`(min-width: ${Breakpoints.Large}px)`);
  /** While somebody drags a window's edge, the cards stay as they are. */
  private readonly isWide = toSignal(
    merge(this.isWide$.pipe(take(1)), this.isWide$.pipe(skip(1), debounceTime(200))),
  );

  protected readonly moduleId = toSignal(this.moduleId$);
  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * Pages count from 0, so when the first loaded page is number 2, two full pages of people lie
   * above it. While no page is loaded, the count is 0.
   */
  protected readonly rowsAbove = computed(() => (getPageNumbers(this.list().pages).at(0) ?? 0) * PAGE_SIZE);
  protected readonly showGrid = computed(() => !!(this.list().module?.show_grid_view && this.isWide()));

  constructor() {
    this.moduleId$
      .pipe(
        switchMap((moduleId) => {
          // By now switchMap has let go of the former module's search, so this reset isn't
          // submitted as a search there.
          this.search.reset();
          // Opens the list at the page that holds the row to return to: two and a half pages of
          // rows above give page 2, and none give page 0.
          const page = Math.floor(this.departures.countRowsAbove() / PAGE_SIZE);
          this.facade.dispatch(PeopleListActions.enterPage({ moduleId, page }));
          // The first emission is skipped, so that entering the page isn't followed by a submitted
          // search before the user has typed anything.
          return this.searches.getSearchObservable(this.search).pipe(skip(1));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((searchTerm) => this.facade.dispatch(PeopleListActions.submitSearch({ searchTerm })));

    // A list that is being replaced starts from its top again. The flag has to turn false in
    // between for a later replacement to scroll once more.
    effect(() => {
      if (this.isReplacing()) void this.content().scrollToTop();
    });
  }

  ngOnDestroy(): void {
    this.facade.dispatch(PeopleListActions.leavePage());
  }

  /**
   * Only the side where rows are wanted is passed on; which page that means isn't decided here.
   */
  protected loadMore(position: ListSide): void {
    this.facade.dispatch(PeopleListActions.scrollTo({ position }));
  }

  protected retry(): void {
    this.facade.dispatch(PeopleListActions.retry());
  }

  protected openPerson(personId: number): void {
    this.facade.dispatch(PeopleListActions.selectPerson({ personId }));
  }

  protected openFilterDialog(): void {
    // The dialog gets the filters as they are when it opens, not the signal. What the user picks
    // comes back through apply.
    const { filters: tags, appliedFilters: selected, filterMode } = this.list();
    this.tagFilters.openFilterDialog({
      tags,
      selected,
      filterMode,
      apply: (filters) => this.facade.dispatch(PeopleFilterActions.applyFilters({ filters })),
    });
  }

  protected removeFilter(filterId: number): void {
    this.facade.dispatch(PeopleFilterActions.removeFilter({ filterId }));
  }
}
