/*
 * Stands between the history's state in the store and its users: reading gives streams that emit
 * the present value and then each change, while writing goes through actions, so callers need no
 * selectors of their own.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { NavigationHistoryItem } from './navigation-history.actions';
import { navigationHistoryFeature } from './navigation-history.reducer';

@Injectable({ providedIn: 'root' })
export class NavigationHistoryFacadeService {
  private readonly store = inject(Store);

  getCurrentState(): Observable<NavigationHistoryItem | undefined> {
    return this.store.select(navigationHistoryFeature.selectCurrentState);
  }

  getHistory(): Observable<NavigationHistoryItem[]> {
    return this.store.select(navigationHistoryFeature.selectHistory);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
