import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { QandaModuleData } from '../qanda.models';
import { QandaSelectors } from './qanda.selectors';

@Injectable({ providedIn: 'root' })
export class QandaFacadeService {
  private readonly store = inject(Store);

  getQandaListPageState(): Observable<ListPageState> {
    return this.store.select(QandaSelectors.selectQandaListPageState);
  }

  getFilteredSortedQandas(moduleId: number): Observable<QandaSession[] | undefined> {
    return this.store.select(QandaSelectors.selectFilteredSortedQandas(moduleId));
  }

  getQandaModule(moduleId: number): Observable<QandaModuleData | undefined> {
    return this.store.select(QandaSelectors.selectQandaModule(moduleId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
