/*
 * Page with the info pages of one module, which can be searched and refreshed. Events of the list
 * page and its rows become actions sent through the facade; the pages and the page state come back
 * as signals. A new module id in the route enters the page again.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { InfoPageListComponent } from '../info-page-list/info-page-list.component';
import { InfoPage } from '../info-page.models';
import { InfoPageListPageActions } from '../store/info-page.actions';
import { InfoPageFacadeService } from '../store/info-page-facade.service';

/**
 * The template tells three cases apart by infoPages(). Undefined sets hasFailed, even while the
 * first load runs, so initialising has to be passed along with it. An empty array is truthy: found
 * is 0, hasFailed is false and the no-results message shows. With 3 pages found is 3 and the list
 * shows.
 */
@Component({
  selector: 'ov-info-page-list-page',
  imports: [InfoPageListComponent, ListPageComponent, NoDataComponent],
  template: `
    <ov-list-page
      [search]="search"
      [found]="infoPages()?.length"
      [initialising]="page().initialising"
      [hasFailed]="!infoPages()"
      (submitSearch)="submitSearch($event)"
      (refresh)="refresh($event)"
      (retry)="enter()"
    >
      @if (infoPages(); as infoPages) {
        @if (infoPages.length) {
          <ov-info-page-list [infoPages]="infoPages" (pageAction)="select($event)" />
        } @else {
          <ov-no-data message="INFOBOOTH_NO_RESULTS" />
        }
      }
    </ov-list-page>
  `,
})
export class InfoPageListPageComponent implements OnDestroy {
  private readonly facade = inject(InfoPageFacadeService);

  /**
   * Kept as an observable to react to a change of module, and as a signal to read the current id
   * when dispatching.
   */
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly page = toSignal(this.facade.getInfoPageListPageState(), { requireSync: true });
  protected readonly infoPages = toSignal(this.facade.getFilteredInfoPages());

  constructor() {
    // Runs after the field initialisers, so the moduleId signal and the search field exist when
    // enter() uses them.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(InfoPageListPageActions.leavePage());
  }

  /**
   * Also runs on retry, so a retry empties the search field as well.
   */
  protected enter(): void {
    this.facade.dispatch(InfoPageListPageActions.enterPage({ moduleId: this.moduleId() }));
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(InfoPageListPageActions.refreshPageData({ moduleId: this.moduleId(), ...refresh }));
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(InfoPageListPageActions.submitSearch({ searchTerm }));
  }

  protected select(infoPage: InfoPage): void {
    this.facade.dispatch(InfoPageListPageActions.selectInfoPage({ infoPage }));
  }
}
