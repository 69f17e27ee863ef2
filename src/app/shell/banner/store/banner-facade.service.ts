/*
 * Offers the banner state as observables and a way to dispatch, so that callers need not know the
 * feature's selectors. Each observable emits the present value on subscription and again when it
 * changes.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { CookieConfig, GlobalBanner } from '../banner.models';
import { bannerFeature } from './banner.reducer';

/** The organiser's banner and the user's consent to cookies. */
@Injectable({ providedIn: 'root' })
export class BannerFacadeService {
  private readonly store = inject(Store);

  getGlobalBannerConfig(): Observable<GlobalBanner> {
    return this.store.select(bannerFeature.selectGlobalBanner);
  }

  getCookieConfig(): Observable<CookieConfig> {
    return this.store.select(bannerFeature.selectCookies);
  }

  selectShowCookieCustomisation(): Observable<boolean> {
    return this.store.select(bannerFeature.selectShowCookieCustomisation);
  }

  /**
   * Also false while the stored choice is still being read, so false alone doesn't mean that the
   * user has yet to answer.
   */
  selectCookiesDismissed(): Observable<boolean> {
    return this.store.select(bannerFeature.selectCookiesDismissed);
  }

  selectAllowAnalytics(): Observable<boolean> {
    return this.store.select(bannerFeature.selectAllowAnalytics);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
