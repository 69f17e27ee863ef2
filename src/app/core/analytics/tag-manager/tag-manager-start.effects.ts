/*
 * Loads the tag manager lazily and starts its trackers, but only with consent. Dismissing the
 * cookie banner, receiving its configuration and completing authentication each prompt a look at
 * the consent. If it is given, the module is loaded, the consent is read again, and only then does
 * the action that initialises the trackers go out.
 */
import { createNgModule, EnvironmentInjector, inject, Injectable, NgModuleRef } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { catchError, concatMap, defer, EMPTY, filter, map } from 'rxjs';
import { AuthenticationActions } from '@auth/store/authentication.actions';
import { currentValue } from '@core/store/current-value';
import { BannerActions } from '@shell/banner/banner.actions';
import { BannerFacadeService } from '@shell/banner/banner-facade.service';
import { TagManagerActions } from './tag-manager.actions';

/** Brings the tag manager in once somebody has agreed to be counted. */
@Injectable()
export class TagManagerStartEffects {
  private readonly actions$ = inject(Actions);
  private readonly banners = inject(BannerFacadeService);
  private readonly injector = inject(EnvironmentInjector);
  private module?: NgModuleRef<unknown>;

  /**
   * The catchError sits inside concatMap, so a failed load ends only that attempt and sends no
   * action. Further out it would end the whole effect, and later triggers would do nothing.
   */
  readonly followConsent$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        BannerActions.cookiesDismissed,
        BannerActions.fetchCookiesConfigurationSuccess,
        AuthenticationActions.completed,
      ),
      filter(() => this.hasAgreed()),
      concatMap(() => defer(() => this.loadModule()).pipe(catchError(() => EMPTY))),
      // The consent may have been withdrawn while the tag manager was loading.
      filter(() => this.hasAgreed()),
      map(() => TagManagerActions.initialiseTrackers()),
    ),
  );

  private hasAgreed(): boolean {
    const { cookies_dismissed, allow_analytics } = currentValue(this.banners.getCookieConfig());
    // Both flags must be set: allowed analytics don't count until the banner has been dismissed.
    return !!cookies_dismissed && !!allow_analytics;
  }

  private async loadModule(): Promise<void> {
    const { TagManagerModule } = await import('./tag-manager.module');
    // The module is created once, however often the triggers come.
    this.module ??= createNgModule(TagManagerModule, this.injector);
  }
}
