import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AbstractsModuleData } from '../abstracts.models';
import { AbstractsDetailState, abstractsFeature, AbstractsListState } from './abstracts.reducer';

@Injectable({ providedIn: 'root' })
export class AbstractsFacadeService {
  private readonly store = inject(Store);

  getModule(): Observable<AbstractsModuleData | undefined> {
    return this.store.select(abstractsFeature.selectModule);
  }

  getList(): Observable<AbstractsListState> {
    return this.store.select(abstractsFeature.selectList);
  }

  getDetail(): Observable<AbstractsDetailState> {
    return this.store.select(abstractsFeature.selectDetail);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
