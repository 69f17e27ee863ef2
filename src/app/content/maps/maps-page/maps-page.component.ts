/*
 * Shows the maps of the module named in the route, with search, refresh and retry. What the user
 * does goes out as actions through the facade, while the page state and the maps come back as
 * signals. A new module id enters the list afresh, and destroying the page dispatches the leave
 * action.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { switchMap } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { BannerAdComponent } from '@ui/adverts/banner-ad.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { MapListComponent } from '../map-list/map-list.component';
import { MapFacadeService } from '../store/map-facade.service';
import { MapListActions } from '../store/map.actions';

@Component({
  selector: 'ov-maps',
  imports: [BannerAdComponent, ListPageComponent, MapListComponent, NoDataComponent],
  template: `
    <ov-list-page
      [search]="search"
      [found]="maps()?.length"
      [initialising]="page().initialising"
      [hasFailed]="!maps()"
      (submitSearch)="submitSearch($event)"
      (refresh)="refresh($event)"
      (retry)="enter()"
    >
      <ov-banner-ad slot="above" [moduleId]="moduleId()" />
      @if (maps(); as maps) {
        @if (maps.length) {
          <ov-map-list [maps]="maps" (viewMap)="viewMap($event)" />
        } @else {
          <ov-no-data message="MAPS_NO_RESULTS" />
        }
      }
    </ov-list-page>
  `,
})
export class MapsPageComponent implements OnDestroy {
  private readonly facade = inject(MapFacadeService);

  /**
   * Has to stay above `moduleId` and `maps`: fields are set in order, and both read it.
   */
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  protected readonly moduleId = toSignal(this.moduleId$);
  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * Throws at creation unless the facade emits its state at once on subscription.
   */
  protected readonly page = toSignal(this.facade.getListState(), { requireSync: true });
  /**
   * Another module id switches to that module's maps and lets go of the former ones. The template
   * counts undefined as failed, whereas an empty array is truthy and shows the notice for no
   * results.
   */
  protected readonly maps = toSignal(this.moduleId$.pipe(switchMap((id) => this.facade.getMaps(id))));

  constructor() {
    // `takeUntilDestroyed` without an argument works only in an injection context, such as this
    // constructor; in a later method it would throw.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(MapListActions.leavePage());
  }

  /**
   * Serves both a new module id and the retry button, so a retry clears the search field as well.
   * The control is non-nullable, so `reset` gives it '' and not null.
   */
  protected enter(): void {
    this.facade.dispatch(MapListActions.enterList());
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(MapListActions.refreshPageData(refresh));
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(MapListActions.submitSearch({ searchTerm }));
  }

  protected viewMap(mapId: number): void {
    this.facade.dispatch(MapListActions.selectMap({ mapId }));
  }
}
