/*
 * Stands between the store and its users: three streams read the module, the list and the poster's
 * detail through selectors, and one method passes actions on. It keeps no state, so the outcome of
 * a dispatched action shows in those streams.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AbstractsModuleData } from '../abstracts.models';
import { AbstractsDetailState, AbstractsListState } from './abstracts.reducer';
import { AbstractsSelectors } from './abstracts.selectors';

@Injectable({ providedIn: 'root' })
export class AbstractsFacadeService {
  private readonly store = inject(Store);

  getModule(): Observable<AbstractsModuleData | undefined> {
    return this.store.select(AbstractsSelectors.selectModule);
  }

  getList(): Observable<AbstractsListState> {
    return this.store.select(AbstractsSelectors.selectList);
  }

  getDetail(): Observable<AbstractsDetailState> {
    return this.store.select(AbstractsSelectors.selectDetail);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
