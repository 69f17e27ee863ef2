/*
 * Stands between the store and those who use one's own card: state comes out as streams, actions
 * go in through `dispatch`. Design and links are undefined until loaded, and the links become so
 * again after a profile update, failed or not.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { SocialInfo } from '@core/api-model/social-info';
import { BusinessCardDesign } from '../business-cards.models';
import { BusinessCardsActions } from './business-cards.actions';
import { businessCardsFeature } from './business-cards.reducer';

@Injectable({ providedIn: 'root' })
export class BusinessCardsFacadeService {
  private readonly store = inject(Store);

  /**
   * Taken from the actions and not from the state, so a late subscriber hears nothing of earlier
   * exchanges.
   */
  readonly exchangeSuccess$ = inject(Actions).pipe(ofType(BusinessCardsActions.exchangeBusinessCardSuccess));

  getMyCardDesign(): Observable<BusinessCardDesign | undefined> {
    return this.store.select(businessCardsFeature.selectDesign);
  }

  getMySocialInfo(): Observable<SocialInfo[] | undefined> {
    return this.store.select(businessCardsFeature.selectSocialInfo);
  }

  hasFailed(): Observable<boolean> {
    return this.store.select(businessCardsFeature.selectHasFailed);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
