/*
 * Gives the info page list and details pages their view of the store, so that components need to
 * know neither selectors nor the shape of the state.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { InfoPage } from '../info-page.models';
import { InfoPageDetailsPageState } from './info-page.reducer';
import { InfoPageSelectors } from './info-page.selectors';

@Injectable({ providedIn: 'root' })
export class InfoPageFacadeService {
  private readonly store = inject(Store);

  /**
   * May give undefined, which the list page treats as a failure once it has stopped initialising;
   * an empty array is a valid result.
   */
  getFilteredInfoPages(): Observable<InfoPage[] | undefined> {
    return this.store.select(InfoPageSelectors.selectFilteredInfoPages);
  }

  getInfoPageListPageState(): Observable<ListPageState> {
    return this.store.select(InfoPageSelectors.selectListPageState);
  }

  getInfoPageDetailsPageState(): Observable<InfoPageDetailsPageState> {
    return this.store.select(InfoPageSelectors.selectPageState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
