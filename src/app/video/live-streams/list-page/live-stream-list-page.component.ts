/*
 * Lets people search, refresh and open the live streams of one module. What they do goes out as
 * actions, and the filtered streams come back through the facade, grouped into active and idle.
 * The module's id starts each visit, and destroying the component reports its end.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { LiveStream } from '../../video.models';
import { LiveStreamService } from '../live-stream.service';
import { LiveStreamListComponent } from '../list/live-stream-list.component';
import { LivestreamListPageActions } from '../store/live-stream.actions';
import { LiveStreamFacadeService } from '../store/live-stream-facade.service';

@Component({
  selector: 'ov-live-stream-list-page',
  imports: [ListPageComponent, LiveStreamListComponent, NoDataComponent, TranslatePipe],
  templateUrl: './live-stream-list-page.component.html',
})
export class LiveStreamListPageComponent implements OnDestroy {
  private readonly facade = inject(LiveStreamFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * `requireSync` keeps `undefined` out of the type, and throws on creation if the route has no id
   * to give at once.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly groups = toSignal(
    inject(LiveStreamService).mapListStreams(this.facade.getFilteredStreams()),
  );
  protected readonly found = computed(() => {
    const groups = this.groups();
    // Stays `undefined` until there are groups, which differs from 0 for a list that came out
    // empty. Two active and three idle streams give 5.
    return groups && groups.active.length + groups.idle.length;
  });
  protected readonly initialising = toSignal(this.facade.getListInitialising());

  constructor() {
    // `enter` takes the id from the signal, not from this callback. It relies on the signal, which
    // subscribed earlier as a field, having the new id by then.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(LivestreamListPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(LivestreamListPageActions.enterPage({ moduleId: this.moduleId() }));
    // Goes back to the empty string instead of null, as the control is `nonNullable`. A new visit
    // so starts without the last one's search text.
    this.search.reset();
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(LivestreamListPageActions.submitSearch({ searchTerm }));
  }

  /**
   * The fields of `refresh` travel in the action beside the module's id. Being spread last, they
   * would win over a field of the same name.
   */
  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(
      LivestreamListPageActions.refreshPageData({ moduleId: this.moduleId(), ...refresh }),
    );
  }

  protected view({ id }: LiveStream): void {
    this.facade.dispatch(LivestreamListPageActions.viewStream({ streamId: id }));
  }
}
