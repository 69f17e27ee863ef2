/*
 * Waits for consent, loads the tag manager's module and then dispatches the action that starts the
 * trackers. Consent is checked twice, before the module is loaded and again after the wait for a
 * harmless address. The module has to be in place before the action goes out, as its own effects
 * are what answers it.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, first, map, Observable, startWith, switchMap } from 'rxjs';
import { withoutSecrets } from '@core/analytics/without-secrets';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { WindowToken } from '@core/services/window.token';
import { lateModule } from '@core/startup/late-module';
import { currentValue } from '@core/store/current-value';
import { BannerFacadeService } from '@shell/banner/store/banner-facade.service';
import { BannerActions } from '@shell/banner/store/banner.actions';
import { TagManagerActions } from './tag-manager.actions';

/** Brings the tag manager in once somebody has agreed to be counted. */
@Injectable()
export class TagManagerStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly banners = inject(BannerFacadeService);
  private readonly location = inject(WindowToken).location;
  private readonly router = inject(Router);
  /**
   * The dynamic import keeps the module's code out of the initial bundle.
   */
  private readonly module$ = lateModule(async () => (await import('../tag-manager.module')).TagManagerModule);

  /**
   * Consent may become known through any of these three actions, so each one triggers the check.
   * If another passes during the wait, switchMap drops the earlier wait, and one start comes out
   * rather than two.
   */
  readonly followConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        BannerActions.cookiesDismissed,
        BannerActions.fetchCookiesConfigurationSuccess,
        AuthenticationActions.completed,
      ),
      filter(() => this.hasAgreed()),
      switchMap(() => this.module$),
      // The vendors' scripts read the address by themselves, and an e-mail's link may hold a token.
      switchMap(() => this.untilAddressIsHarmless()),
      // The consent may have been withdrawn meanwhile.
      filter(() => this.hasAgreed()),
      map(() => TagManagerActions.initialiseTrackers()),
    ),
  );

  /**
   * Both flags are needed: analytics that are allowed in a banner not yet dismissed don't count as
   * consent.
   */
  private hasAgreed(): boolean {
    const { cookies_dismissed, allow_analytics } = currentValue(this.banners.getCookieConfig());
    return !!cookies_dismissed && !!allow_analytics;
  }

  /**
   * The empty first value has the address checked at once instead of at the next router event. If
   * withoutSecrets() would change it, each router event checks again, until a navigation has left
   * an address that comes back unchanged.
   */
  private untilAddressIsHarmless(): Observable<unknown> {
    return this.router.events.pipe(
      startWith(undefined),
      first(() => withoutSecrets(this.location.href) === this.location.href),
    );
  }
}
