import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { BusinessCardDesign, BusinessCardSettings } from '../../business-cards.models';
import { OffsetList } from '../../offset-list';
import { BusinessCardRequest, ContactsQuery } from '../user-business-cards.models';
import { UserBusinessCardsPageActions } from './user-business-cards.actions';
import { userBusinessCardsFeature } from './user-business-cards.reducer';

@Injectable({ providedIn: 'root' })
export class UserBusinessCardsFacadeService {
  private readonly store = inject(Store);

  readonly updateContactSuccess$ = inject(Actions).pipe(
    ofType(UserBusinessCardsPageActions.updateContactSuccess),
  );

  getFlipped(): Observable<boolean> {
    return this.store.select(userBusinessCardsFeature.selectFlipped);
  }

  getRequests(): Observable<OffsetList<BusinessCardRequest>> {
    return this.store.select(userBusinessCardsFeature.selectRequests);
  }

  getContacts(): Observable<OffsetList<BusinessCardRequest>> {
    return this.store.select(userBusinessCardsFeature.selectContacts);
  }

  getContactsQuery(): Observable<ContactsQuery> {
    return this.store.select(userBusinessCardsFeature.selectContactsQuery);
  }

  getContactsSearching(): Observable<boolean> {
    return this.store.select(userBusinessCardsFeature.selectContactsSearching);
  }

  getContactsSelected(): Observable<BusinessCardRequest | undefined> {
    return this.store.select(userBusinessCardsFeature.selectContactsSelected);
  }

  getContactsWithoutSelected(): Observable<BusinessCardRequest[]> {
    return this.store.select(userBusinessCardsFeature.selectContactsWithoutSelected);
  }

  getAppBusinessCardSettings(): Observable<BusinessCardSettings | undefined> {
    return this.store.select(userBusinessCardsFeature.selectAppSettings);
  }

  getAppBusinessCardSettingsFailed(): Observable<boolean> {
    return this.store.select(userBusinessCardsFeature.selectAppSettingsFailed);
  }

  getAppBusinessCardDesign(): Observable<BusinessCardDesign | undefined> {
    return this.store.select(userBusinessCardsFeature.selectAppDesign);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
