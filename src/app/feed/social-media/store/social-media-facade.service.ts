/*
 * Gives the pages the social media state as observables and passes their actions to the store, so
 * that they needn't know its selectors. A selection emits its current value at once, then again
 * only when the selected value is a different one.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Tweet } from '../social-media.models';
import { socialMediaFeature, SocialMediaPageState, TwitterPageState } from './social-media.reducer';

@Injectable({ providedIn: 'root' })
export class SocialMediaFacadeService {
  private readonly store = inject(Store);

  getSocialMediaListPageState(): Observable<SocialMediaPageState> {
    return this.store.select(socialMediaFeature.selectSocialMediaListPageState);
  }

  getTwitterPageState(): Observable<TwitterPageState> {
    return this.store.select(socialMediaFeature.selectTwitterPageState);
  }

  /**
   * The tweets of all loaded pages as one list, in the order of the pages.
   */
  getTwitterStatuses(): Observable<Tweet[]> {
    return this.store.select(socialMediaFeature.selectTwitterStatuses);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
