import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { skip, switchMap } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { currentValue } from '@core/store/current-value';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { RefresherComponent } from '@ui/lists/refresher.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
import { QandaFacadeService } from '../store/qanda-facade.service';
import { QandaListPageActions } from '../store/qanda.actions';
import { QandaListComponent } from './qanda-list.component';

/** The boards of questions that a module lists. */
@Component({
  selector: 'ov-qanda-list-page',
  imports: [
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    QandaListComponent,
    RefresherComponent,
    SearchBarComponent,
  ],
  templateUrl: './qanda-list-page.component.html',
})
export class QandaListPageComponent implements OnDestroy {
  private readonly facade = inject(QandaFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly state = toSignal(this.facade.getQandaListPageState());
  protected readonly qandas = toSignal(
    this.moduleId$.pipe(switchMap((id) => this.facade.getFilteredSortedQandas(id))),
  );

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.load());
    inject(SearchService)
      .getSearchObservable(this.search)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((searchTerm) => this.facade.dispatch(QandaListPageActions.submitSearch({ searchTerm })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(QandaListPageActions.leavePage());
  }

  protected load(): void {
    this.facade.dispatch(QandaListPageActions.enterPage({ qandaModuleId: currentValue(this.moduleId$) }));
    this.search.reset();
  }

  protected readonly doRefresh = ({ target }: RefresherCustomEvent): void => {
    const qandaModuleId = currentValue(this.moduleId$);
    this.facade.dispatch(QandaListPageActions.refreshPageData({ qandaModuleId, getRefresher: () => target }));
  };

  protected open(qandaId: number): void {
    this.facade.dispatch(QandaListPageActions.selectQanda({ qandaId }));
  }
}
