/*
 * Gives pages and effects one way into the badge contacts state, so they need not know the
 * feature's selectors. The select methods emit the current value first and then its changes.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Person } from '@people/people.models';
import { OffsetList } from '@ui/lists/offset-list';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';
import { userBadgeContactsFeature } from './user-badge-contacts.reducer';

@Injectable({ providedIn: 'root' })
export class UserBadgeContactsFacadeService {
  private readonly store = inject(Store);

  getPageContacts(): Observable<OffsetList<Person>> {
    return this.store.select(userBadgeContactsFeature.selectContacts);
  }

  getPageOrder(): Observable<UserBadgeContactsOrder> {
    return this.store.select(userBadgeContactsFeature.selectOrder);
  }

  getPageSearch(): Observable<string> {
    return this.store.select(userBadgeContactsFeature.selectSearch);
  }

  /**
   * Takes any action, not just those of this feature. Reducers have run by the time it returns,
   * unless it was called from within another dispatch.
   */
  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
