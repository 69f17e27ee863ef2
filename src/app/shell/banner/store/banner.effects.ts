/*
 * Drives the organiser's banner and the consent to cookies, both starting from
 * initialiseAppSuccess. The banner is fetched or cleared as access comes and goes, and its
 * dismissal is kept in storage. A consent that is read, accepted, saved or taken over from another
 * tab ends in a Success action, which updates the reducer and makes sendConsent$ store and post
 * it. Work under way for one app stops when the next begins to load.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { filter, from, fromEvent, map, merge, switchMap, takeUntil } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { StorageService } from '@core/services/storage.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { injectAppRequest } from '@core/store/app-request';
import { BannerApiService } from '../banner-api.service';
import { CookiePreferences } from '../banner.models';
import { CookiePreferencesService } from '../cookie-preferences.service';
import { TrackingTransparencyService } from '../tracking-transparency.service';
import { BannerFacadeService } from './banner-facade.service';
import { BannerActions } from './banner.actions';

/**
 * Also serves as a base for partial choices: { allow_analytics: true } spread over
 * everyCookie(false) gives a full set whose other four fields are false.
 */
const everyCookie = (allowed: boolean): CookiePreferences => ({
  allow_functional: allowed,
  allow_performance: allowed,
  allow_analytics: allowed,
  allow_advertising: allowed,
  cookies_dismissed: allowed,
});

@Injectable()
export class BannerEffects {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly bannerApi = inject(BannerApiService);
  private readonly cookiePreferences = inject(CookiePreferencesService);
  private readonly facade = inject(BannerFacadeService);
  private readonly request = injectAppRequest();
  private readonly storage = inject(StorageService);
  private readonly trackingTransparency = inject(TrackingTransparencyService);
  private readonly window = inject(WindowToken);

  private readonly appName$ = this.appCore.getAppName().pipe(map((appName) => appName ?? ''));
  /**
   * Used inside switchMap and not on the effects themselves: it ends the work for one app, while
   * the effect lives on and starts again for the next. It has to stand above the effects, which
   * read it as they are created.
   */
  private readonly appLeft$ = this.actions$.pipe(ofType(AppCoreActions.initialiseApp));

  /**
   * Stays subscribed for as long as the app is open, so access gained later, as by a login,
   * fetches the banner, and access lost clears it.
   */
  readonly followAccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      switchMap(() => this.authentication.hasAppAccess().pipe(takeUntil(this.appLeft$))),
      map((hasAccess) =>
        hasAccess ? BannerActions.fetchGlobalBannerConfig() : BannerActions.resetGlobalBanner(),
      ),
    ),
  );

  /**
   * A newer fetch replaces the one under way. Without takeUntil, a slow answer for one app could
   * land in the state of the next.
   */
  readonly fetchBanner$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.fetchGlobalBannerConfig),
      switchMap(() =>
        this.request(
          (appName) => this.bannerApi.getBannerConfig(appName),
          (config) => BannerActions.fetchGlobalBannerConfigSuccess({ config }),
          BannerActions.fetchGlobalBannerConfigFailure,
        ).pipe(takeUntil(this.appLeft$)),
      ),
    ),
  );

  /**
   * The reducer sets hasDismissed back to false on initialiseApp, so only a stored dismissal needs
   * an action here.
   */
  readonly restoreDismissal$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      concatLatestFrom(() => this.appName$),
      filter(([, appName]) => !!this.storage.get(`${appName}-dismissed-global-message`)),
      map(() => BannerActions.setHasDismissed({ hasDismissed: true })),
    ),
  );

  readonly dismissBanner$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.dismissGlobalBanner),
      concatLatestFrom(() => this.appName$),
      map(([, appName]) => {
        // The key holds the app's name, so dismissing the banner in one app leaves the others
        // alone. restoreDismissal$ reads the same key, and the two must change together.
        this.storage.put(`${appName}-dismissed-global-message`, true);
        return BannerActions.setHasDismissed({ hasDismissed: true });
      }),
    ),
  );

  readonly startConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AppCoreActions.initialiseAppSuccess),
      map(() => BannerActions.fetchCookiesConfiguration()),
    ),
  );

  /**
   * Null from getApprovalStatus means that the client has to ask, and the stored choice goes on
   * unchanged, undefined if there is none. A failure counts as a refusal and so as an answer, and
   * the question stays closed.
   */
  readonly readConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.fetchCookiesConfiguration),
      concatLatestFrom(() => this.appName$),
      switchMap(([, appName]) =>
        from(this.trackingTransparency.getApprovalStatus().catch(() => false)).pipe(
          map((allowed) => {
            const stored = this.cookiePreferences.getCookies(appName);
            // The system's answer is spread last and wins. Stored { allow_functional: true,
            // allow_analytics: true } with allowed = false keeps functional, turns analytics and
            // advertising off and sets cookies_dismissed.
            const cookies =
              allowed === null
                ? stored
                : {
                    ...stored,
                    cookies_dismissed: true,
                    allow_analytics: allowed,
                    allow_advertising: allowed,
                  };
            return BannerActions.fetchCookiesConfigurationSuccess({ cookies });
          }),
          takeUntil(this.appLeft$),
        ),
      ),
    ),
  );

  /**
   * Goes straight to the Success without waiting for the platform, so the banner closes at once
   * even if the post fails later.
   */
  readonly acceptAll$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.acceptAllCookies),
      map(() => BannerActions.acceptAllCookiesSuccess({ cookies: everyCookie(true) })),
    ),
  );

  readonly saveSelection$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.saveSelectedCookies),
      map(({ cookies }) => BannerActions.saveSelectedCookiesSuccess({ cookies })),
    ),
  );

  /** An answer given in another tab holds here too, also for a page that comes back from the browser's history. */
  readonly followOtherTabs$ = createEffect(() =>
    merge(fromEvent(this.window, 'storage'), fromEvent(this.window, 'pageshow')).pipe(
      concatLatestFrom(() => [this.appName$, this.facade.getCookieConfig()]),
      map(([, appName, held]) => ({
        held,
        cookies: { ...everyCookie(false), ...this.cookiePreferences.getCookies(appName) },
      })),
      filter(
        ({ held, cookies }) =>
          !held.initialising &&
          cookies.cookies_dismissed &&
          !(held.cookies_dismissed && !!held.allow_analytics === cookies.allow_analytics),
      ),
      map(({ cookies }) => BannerActions.saveSelectedCookiesSuccess({ cookies })),
    ),
  );

  /**
   * fetchCookiesConfigurationSuccess is left out on purpose of the list: it brings a choice that
   * was read, not one just given.
   */
  readonly dismissed$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.acceptAllCookiesSuccess, BannerActions.saveSelectedCookiesSuccess),
      map(() => BannerActions.cookiesDismissed()),
    ),
  );

  // Ends with the app, so that a choice is never posted with the login of the next one.
  readonly sendConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        BannerActions.fetchCookiesConfigurationSuccess,
        BannerActions.acceptAllCookiesSuccess,
        BannerActions.saveSelectedCookiesSuccess,
      ),
      concatLatestFrom(() => this.appName$),
      switchMap(([{ cookies }, appName]) =>
        this.cookiePreferences
          .setCookies(appName, { ...everyCookie(false), ...cookies })
          .pipe(takeUntil(this.appLeft$)),
      ),
      map(() => BannerActions.sendCookiesConfigurationSuccess()),
    ),
  );
}
