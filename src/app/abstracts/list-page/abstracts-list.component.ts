/*
 * Joins two sources for one list of posters. Layout, filters and module settings live in the
 * facade's store; the pages of results, the search and the loading state live in
 * AbstractsPaginationStore, which belongs to this page. A new module id or a changed filter
 * becomes a query to the pagination store, whose resource then feeds the cards. User actions are
 * dispatched, so a filter reaches the query only by way of the store. The code for PDFs is fetched
 * ahead when a poster needs it.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, effect, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, map, switchMap, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectRouteId } from '@core/routing/route-id';
import { ModuleTypePath, RouteParam } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { injectPageArrangement } from '@ui/frame/page-arrangement';
import { PageComponent } from '@ui/frame/page/page.component';
import { MasonryComponent } from '@ui/lists/masonry.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { FilterMode } from '@ui/tags/tag';
import { TagFilterService } from '@ui/tags/tag-filter.service';
import { TagFiltersComponent } from '@ui/tags/tag-filters/tag-filters.component';
import {
  AbstractsLayoutType,
  AbstractsListQuery,
  AbstractSubmission,
  PosterFileType,
} from '../abstracts.models';
import { AbstractListCardComponent } from '../list-card/abstract-list-card.component';
import { PdfLibraryService } from '../pdf-viewer/pdf-library.service';
import { AbstractsFacadeService } from '../store/abstracts-facade.service';
import { AbstractsActions } from '../store/abstracts.actions';
import { AbstractsListState } from '../store/abstracts.reducer';
import { AbstractsPaginationStore } from './abstracts-pagination.store';

/** In milliseconds, before the code for PDFs is fetched as well. */
const THUMBNAILS_HEAD_START = 1000;

/**
 * The choice of layouts and at the same time the list of valid ones: a stored type that isn't in
 * here falls back to the grid.
 */
const LAYOUTS = [
  { type: AbstractsLayoutType.Grid, icon: 'grid_view', label: 'ABSTRACTS_LIST_GRID_LAYOUT_ARIA_LABEL' },
  { type: AbstractsLayoutType.List, icon: 'view_agenda', label: 'ABSTRACTS_LIST_LIST_LAYOUT_ARIA_LABEL' },
  { type: AbstractsLayoutType.Masonry, icon: 'dashboard', label: 'ABSTRACTS_LIST_MASONRY_LAYOUT_ARIA_LABEL' },
];

@Component({
  selector: 'ov-abstracts-list',
  imports: [
    AbstractListCardComponent,
    ContentScrollbarDirective,
    IconComponent,
    InfiniteScrollDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MasonryComponent,
    NgTemplateOutlet,
    NoDataComponent,
    PageComponent,
    SearchBarComponent,
    TagFiltersComponent,
    TranslatePipe,
  ],
  providers: [AbstractsPaginationStore],
  templateUrl: './abstracts-list.component.html',
  styleUrl: './abstracts-list.component.scss',
})
export class AbstractsListComponent {
  private readonly facade = inject(AbstractsFacadeService);
  private readonly pdfLibrary = inject(PdfLibraryService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly tagFilters = inject(TagFilterService);
  protected readonly store = inject(AbstractsPaginationStore);

  private readonly content = viewChild(IonContent);
  /**
   * Undefined until the first answer, which counts as not logged in when the filter dialog is
   * opened.
   */
  private readonly isLoggedIn = toSignal(inject(AuthenticationFacadeService).hasAppAccessAndAuthenticated());
  private readonly resource = toSignal(this.store.resource$);

  protected readonly Layout = AbstractsLayoutType;
  protected readonly layouts = LAYOUTS;
  /**
   * It must come after the store's field, as fields are initialised in order. The constructor uses
   * its value for the queries.
   */
  protected readonly search = this.store.createAndListenToSearch();
  protected readonly isMobileLandscape = injectPageArrangement().isMobileLandscape;
  protected readonly module = toSignal(this.facade.getModule());
  protected readonly list = toSignal(this.facade.getList(), { requireSync: true });
  protected readonly isLoading = toSignal(this.store.isLoading$);
  protected readonly hasFailed = toSignal(this.store.hasFailed$);
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedEnd$);

  /**
   * No resource yet and an empty answer both give an empty list. To tell them apart, look at
   * isLoading and hasFailed.
   */
  protected readonly submissions = computed(() => this.resource()?.results ?? []);
  protected readonly layout = computed(
    () => LAYOUTS.find(({ type }) => type === this.list().layout)?.type ?? AbstractsLayoutType.Grid,
  );
  /**
   * The favourites filter counts as one more: two tags with favourites on make 3.
   */
  protected readonly filterCount = computed(
    () => (this.list().appliedFilters?.length ?? 0) + Number(this.list().filterFavourites),
  );

  constructor() {
    // The list state emits for changes that don't touch the filters too, such as another layout.
    // toFilterQuery builds a new object each time, so comparing by reference would send a query
    // for each of them. The text comparison works because the keys come in a fixed order.
    const filters$ = this.facade.getList().pipe(
      map(toFilterQuery),
      distinctUntilChanged((a, b) => JSON.stringify(a) === JSON.stringify(b)),
    );
    // For each module the filters are subscribed to anew, and the index starts at 0 again. So the
    // first query of a module initialises the store, and only later filter changes are submitted
    // to what is there. switchMap drops the subscription of the previous module.
    injectRouteId(RouteParam.moduleId)
      .pipe(
        tap((moduleId) => {
          this.facade.dispatch(AbstractsActions.getModule({ moduleId }));
          this.facade.dispatch(AbstractsActions.getFilters({ moduleId }));
          // Emptied before the query below reads its value, so that a search doesn't carry over to
          // another module. Without emitEvent: false the emptying would itself be announced as a
          // change of the search.
          this.search.reset('', { emitEvent: false });
        }),
        switchMap(() => filters$.pipe(map((filters, index) => ({ filters, isFirst: index === 0 })))),
        takeUntilDestroyed(),
      )
      .subscribe(({ filters, isFirst }) => {
        // Each change of filter starts at the first page again, with the search text as it stands.
        // The filters come last but share no key with the others.
        const query = { page: 1, limit: 10, search: this.search.value, ...filters };
        // The posters that a filter leaves stay where they are until its answer is there.
        if (isFirst) this.store.initialise(query);
        else this.store.submitQuery(query);
      });

    // Page 1 means that the list begins anew, by a filter or a search. Further pages are added
    // below and must leave the scroll position alone. Before the first drawing there is no content
    // to scroll.
    this.store.query$
      .pipe(
        filter(({ page }) => page === 1),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.content()?.scrollToTop());

    // It runs again with each new set of results. The cleanup then stops the waiting timer and the
    // wait starts over, and leaving the page stops it too. Lists without a PDF poster start no
    // timer.
    effect((onCleanup) => {
      if (!this.submissions().some((poster) => poster.displayed_media_type === PosterFileType.Document))
        return;
      const timer = setTimeout(() => this.pdfLibrary.prepare(), THUMBNAILS_HEAD_START);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected goToSubmission({ id, displayed_media_type }: AbstractSubmission): void {
    // Whoever opens a PDF poster within the head start needn't wait for the timer.
    if (displayed_media_type === PosterFileType.Document) this.pdfLibrary.prepare();
    this.routing.dispatch(
      AppRoutingActions.goToAppModulePage({ urlSegments: [ModuleTypePath.abstracts, id] }),
    );
  }

  protected openFilterDialog(): void {
    // The dialog gets a copy of the state as it is now. It changes nothing by itself: its result
    // comes back through apply and takes the way over the store.
    const { filters, appliedFilters, filterMode, filterFavourites } = this.list();
    this.tagFilters.openFilterDialog({
      tags: filters,
      selected: appliedFilters,
      filterMode,
      filterFavourites: { state: filterFavourites, enabled: !!this.isLoggedIn() },
      apply: (result) => this.facade.dispatch(AbstractsActions.applyFilters({ appliedFilters: result })),
    });
  }

  protected removeFilter(filterId: number): void {
    this.facade.dispatch(AbstractsActions.removeFilter({ filterId }));
  }

  /**
   * Apart from removeFilter, because favourites are a flag and not a tag with an id.
   */
  protected clearFavouritesFilter(): void {
    this.facade.dispatch(AbstractsActions.clearFavouritesFilter());
  }

  protected changeLayout(layout: AbstractsLayoutType): void {
    this.facade.dispatch(AbstractsActions.changeLayout({ layout }));
  }
}

function toFilterQuery({
  appliedFilters,
  filterMode,
  filterFavourites,
}: AbstractsListState): Partial<AbstractsListQuery> {
  // Without applied filters the query gets no filter keys, neither the mode nor favourites. An
  // empty list is something else: it passes this line and sends tags as [] along with both flags.
  if (!appliedFilters) return {};
  // The query names tags by their text, not by the id that removeFilter uses.
  return {
    additive: filterMode === FilterMode.Additive,
    tags: appliedFilters.map(({ text }) => text),
    favourited: filterFavourites,
  };
}
