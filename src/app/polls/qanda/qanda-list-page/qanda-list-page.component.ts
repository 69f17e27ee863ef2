import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { switchMap } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { QandaFacadeService } from '../store/qanda-facade.service';
import { QandaListPageActions } from '../store/qanda.actions';
import { QandaListComponent } from './qanda-list.component';

/** The boards of questions that a module lists. */
@Component({
  selector: 'ov-qanda-list-page',
  imports: [ListPageComponent, NoDataComponent, QandaListComponent],
  templateUrl: './qanda-list-page.component.html',
})
export class QandaListPageComponent implements OnDestroy {
  private readonly facade = inject(QandaFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly page = toSignal(this.facade.getQandaListPageState(), { requireSync: true });
  protected readonly qandas = toSignal(
    this.moduleId$.pipe(switchMap((id) => this.facade.getFilteredSortedQandas(id))),
  );

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(QandaListPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(QandaListPageActions.enterPage({ qandaModuleId: this.moduleId() }));
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(
      QandaListPageActions.refreshPageData({ qandaModuleId: this.moduleId(), ...refresh }),
    );
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(QandaListPageActions.submitSearch({ searchTerm }));
  }

  protected open(qandaId: number): void {
    this.facade.dispatch(QandaListPageActions.selectQanda({ qandaId }));
  }
}
