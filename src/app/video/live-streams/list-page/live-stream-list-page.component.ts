import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { skip } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { RefresherComponent } from '@ui/lists/refresher.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { LiveStream } from '../../video.models';
import { LiveStreamListComponent } from '../list/live-stream-list.component';
import { LivestreamListPageActions } from '../store/live-stream.actions';
import { LiveStreamFacadeService } from '../store/live-stream-facade.service';

@Component({
  selector: 'ov-live-stream-list-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LiveStreamListComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    RefresherComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './live-stream-list-page.component.html',
})
export class LiveStreamListPageComponent implements OnDestroy {
  private readonly facade = inject(LiveStreamFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly groups = toSignal(this.facade.getStreamGroups());
  protected readonly initialising = toSignal(this.facade.getListInitialising());

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
    inject(SearchService)
      .getSearchObservable(this.search)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((searchTerm) =>
        this.facade.dispatch(LivestreamListPageActions.submitSearch({ searchTerm })),
      );
  }

  ngOnDestroy(): void {
    this.facade.dispatch(LivestreamListPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(LivestreamListPageActions.enterPage({ moduleId: this.moduleId() }));
    this.search.reset();
  }

  protected readonly refresh = ({ target }: RefresherCustomEvent): void =>
    this.facade.dispatch(
      LivestreamListPageActions.refreshPageData({ moduleId: this.moduleId(), getRefresher: () => target }),
    );

  protected view({ id }: LiveStream): void {
    this.facade.dispatch(LivestreamListPageActions.viewStream({ streamId: id }));
  }
}
