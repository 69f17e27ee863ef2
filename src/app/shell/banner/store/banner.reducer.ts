/*
 * Keeps the organiser's banner and the cookie choice for the open app. Starting to load an app
 * puts both back to their initial state; after that the banner actions change one half and the
 * cookie actions the other, each leaving the other half as it is.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { CookieConfig, GlobalBanner } from '../banner.models';
import { BannerActions } from './banner.actions';

interface BannerState {
  globalBanner: GlobalBanner;
  cookies: CookieConfig;
}

/**
 * initialising starts as true, which keeps the question about cookies closed until the stored
 * choice is read. Otherwise it would show briefly to somebody who has already answered.
 */
const initialState: BannerState = {
  globalBanner: { enabled: false, hasDismissed: false },
  cookies: { initialising: true },
};

/**
 * Resetting builds globalBanner anew instead of spreading it, so the old content goes and only the
 * dismissal stays: { content, enabled: true, hasDismissed: true } becomes { enabled: false,
 * hasDismissed: true }. On success, enabled comes after config, so no field of the answer can
 * override it. If no cookies come with fetchCookiesConfigurationSuccess, the spread adds nothing
 * and only initialising ends.
 */
export const bannerFeature = createFeature({
  name: 'banner',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, (): BannerState => initialState),
    on(
      BannerActions.resetGlobalBanner,
      BannerActions.fetchGlobalBannerConfigFailure,
      (state): BannerState => ({
        ...state,
        globalBanner: { enabled: false, hasDismissed: state.globalBanner.hasDismissed },
      }),
    ),
    on(BannerActions.fetchGlobalBannerConfigSuccess, (state, { config }): BannerState => ({
      ...state,
      globalBanner: { ...state.globalBanner, ...config, enabled: true },
    })),
    on(BannerActions.setHasDismissed, (state, { hasDismissed }): BannerState => ({
      ...state,
      globalBanner: { ...state.globalBanner, hasDismissed },
    })),
    on(BannerActions.fetchCookiesConfiguration, (state): BannerState => ({
      ...state,
      cookies: initialState.cookies,
    })),
    on(BannerActions.fetchCookiesConfigurationSuccess, (state, { cookies }): BannerState => ({
      ...state,
      cookies: { ...state.cookies, ...cookies, initialising: false },
    })),
    on(
      BannerActions.acceptAllCookiesSuccess,
      BannerActions.saveSelectedCookiesSuccess,
      (state, { cookies }): BannerState => ({
        ...state,
        cookies: { ...state.cookies, ...cookies, showCustomisation: false },
      }),
    ),
    on(BannerActions.showCookiesCustomisation, (state, { show }): BannerState => ({
      ...state,
      cookies: { ...state.cookies, showCustomisation: show },
    })),
  ),
  // The fields are optional until a choice is read; the double negation turns undefined into
  // false.
  extraSelectors: ({ selectCookies }) => ({
    selectShowCookieCustomisation: createSelector(selectCookies, (cookies) => !!cookies.showCustomisation),
    selectCookiesDismissed: createSelector(selectCookies, (cookies) => !!cookies.cookies_dismissed),
    selectAllowAnalytics: createSelector(selectCookies, (cookies) => !!cookies.allow_analytics),
  }),
});
