/*
 * Stands between the NgRx store and the code that shows or changes the user's business cards. The
 * getters hand out live selections of the page state and the edit state, and changes go in as
 * actions through dispatch. No state is held here, so the reducer decides what a getter emits
 * next. The page effects read the current lists, query and selection through these same getters.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { OffsetList } from '@ui/lists/offset-list';
import { BusinessCardDesign, BusinessCardSettings } from '../../business-cards.models';
import { BusinessCardRequest, ContactsQuery } from '../user-business-cards.models';
import { UserBusinessCardsPageActions } from './user-business-cards.actions';
import {
  UserBusinessCardsEditSelectors,
  UserBusinessCardsPageSelectors,
} from './user-business-cards.selectors';

@Injectable({ providedIn: 'root' })
export class UserBusinessCardsFacadeService {
  private readonly store = inject(Store);

  /**
   * NgRx hands an action to this stream after the reducers have run, so a listener that reads the
   * store here finds the contact already updated. Failed updates don't show up.
   */
  readonly updateContactSuccess$ = inject(Actions).pipe(
    ofType(UserBusinessCardsPageActions.updateContactSuccess),
  );

  getFlipped(): Observable<boolean> {
    return this.store.select(UserBusinessCardsPageSelectors.selectFlipped);
  }

  getRequests(): Observable<OffsetList<BusinessCardRequest>> {
    return this.store.select(UserBusinessCardsPageSelectors.selectRequests);
  }

  getContacts(): Observable<OffsetList<BusinessCardRequest>> {
    return this.store.select(UserBusinessCardsPageSelectors.selectContacts);
  }

  getContactsQuery(): Observable<ContactsQuery> {
    return this.store.select(UserBusinessCardsPageSelectors.selectContactsQuery);
  }

  getContactsSearching(): Observable<boolean> {
    return this.store.select(UserBusinessCardsPageSelectors.selectContactsSearching);
  }

  getContactsSelected(): Observable<BusinessCardRequest | undefined> {
    return this.store.select(UserBusinessCardsPageSelectors.selectContactsSelected);
  }

  getContactsWithoutSelected(): Observable<BusinessCardRequest[]> {
    return this.store.select(UserBusinessCardsPageSelectors.selectContactsWithoutSelected);
  }

  getAppBusinessCardSettings(): Observable<BusinessCardSettings | undefined> {
    return this.store.select(UserBusinessCardsEditSelectors.selectAppSettings);
  }

  /**
   * False as well before any load, since the selector turns a missing flag into false.
   */
  hasAppBusinessCardSettingsFailed(): Observable<boolean> {
    return this.store.select(UserBusinessCardsEditSelectors.selectHasFailed);
  }

  getAppBusinessCardDesign(): Observable<BusinessCardDesign | undefined> {
    return this.store.select(UserBusinessCardsEditSelectors.selectAppDesign);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
