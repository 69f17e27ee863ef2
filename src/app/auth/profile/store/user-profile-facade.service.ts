/*
 * Gives components the state of the profile as streams and passes their actions on, so that they
 * needn't know the store or its selectors. It holds no data: a stream emits the current part on
 * subscription, and again when that part is replaced.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { SocialInfo } from '@core/api-model/social-info';
import { CustomFieldEntry } from '../user-profile.models';
import { UserProfilePageState, UserProfileSelectors } from './user-profile.reducer';

@Injectable({ providedIn: 'root' })
export class UserProfileFacadeService {
  private readonly store = inject(Store);

  getCustomFields(): Observable<CustomFieldEntry[]> {
    return this.store.select(UserProfileSelectors.selectCustomFields);
  }

  getSocialInfo(): Observable<SocialInfo[]> {
    return this.store.select(UserProfileSelectors.selectSocialInfo);
  }

  getUserProfilePageState(): Observable<UserProfilePageState> {
    return this.store.select(UserProfileSelectors.selectUserProfilePageState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
