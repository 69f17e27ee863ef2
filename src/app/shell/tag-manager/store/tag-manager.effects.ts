/*
 * Runs a chain in which each effect answers the action of the one before: the tags are fetched,
 * their types are collected, the scripts are loaded and analytics is started. Withdrawn consent
 * runs a shorter chain that removes the trackers and, if Hotjar was present, reloads the page.
 * TagManagerService does the work on the trackers; the tags themselves are read back from the
 * store. A failed fetch ends the chain, since no effect here answers it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, filter, map, of, switchMap, takeUntil, tap } from 'rxjs';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { PrivacyEnum } from '@core/api-model/app.enums';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { BannerFacadeService } from '@shell/banner/store/banner-facade.service';
import { BannerActions } from '@shell/banner/store/banner.actions';
import { TagManagerApiService } from '../tag-manager-api.service';
import { VendorWindow } from '../tag-manager.models';
import { TagManagerService } from '../tag-manager.service';
import { TagManagerFacadeService } from './tag-manager-facade.service';
import { TagManagerActions } from './tag-manager.actions';

/** From the user's consent to scripts on the page, and back. Loaded with the first consent. */
@Injectable()
export class TagManagerEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly banners = inject(BannerFacadeService);
  private readonly facade = inject(TagManagerFacadeService);
  private readonly tagManager = inject(TagManagerService);
  private readonly tagManagerApi = inject(TagManagerApiService);
  private readonly window = inject(WindowToken) as unknown as VendorWindow;

  readonly pause$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppCoreActions.initialiseApp),
        tap(() => this.tagManager.pause()),
      ),
    { dispatch: false },
  );

  /**
   * The dismissal alone doesn't tell what was chosen, so the choice is read from the store, where
   * reducers have run before effects see the action.
   */
  readonly followWithdrawal$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BannerActions.cookiesDismissed),
      concatLatestFrom(() => this.banners.getCookieConfig()),
      filter(([, cookies]) => !cookies.allow_analytics),
      map(() => TagManagerActions.removeTrackers()),
    ),
  );

  /**
   * switchMap lets a new start replace a fetch that is still running, so an older answer can't
   * arrive last.
   */
  readonly fetchTags$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TagManagerActions.initialiseTrackers),
      concatLatestFrom(() => [
        this.appCore.getAppName(),
        this.authentication.hasAppAccessAndAuthenticated(),
        this.appCore.getAppSettings(),
      ]),
      switchMap(([, appName, signedIn, settings]) => {
        // Tags are fetched for a named app that is public or whose user is signed in with access.
        // A private app without a sign-in gets an empty list instead of a request, and the chain
        // still goes on to its end.
        if (!appName || !(signedIn || settings?.privacy === PrivacyEnum.Public)) {
          return of(TagManagerActions.fetchTagsSuccess({ tags: [] }));
        }
        // The error is caught inside the inner stream; further out it would end this run of the
        // effect. A change of app or a withdrawal stops the request, so that late tags can't bring
        // scripts back.
        return this.tagManagerApi.fetchTags(appName).pipe(
          map((tags) => TagManagerActions.fetchTagsSuccess({ tags })),
          catchError((error) => of(TagManagerActions.fetchTagsFailure({ error }))),
          takeUntil(
            this.actions$.pipe(ofType(AppCoreActions.initialiseApp, TagManagerActions.removeTrackers)),
          ),
        );
      }),
    ),
  );

  /**
   * Several tags can share a type, and the Set leaves one of each in the order of first
   * appearance: types A, B, A become [A, B].
   */
  readonly chooseTrackers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TagManagerActions.fetchTagsSuccess),
      concatLatestFrom(() => this.facade.selectTags()),
      map(([, tags]) =>
        TagManagerActions.loadTrackingScripts({ types: [...new Set(tags.map(({ tag_type }) => tag_type))] }),
      ),
    ),
  );

  readonly loadScripts$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TagManagerActions.loadTrackingScripts),
      concatLatestFrom(() => this.facade.selectTags()),
      map(([{ types }, tags]) => {
        // The types say which trackers to load, while the full tags are passed along for their
        // details.
        this.tagManager.loadTags(types, tags);
        return TagManagerActions.loadTrackingScriptsSuccess();
      }),
    ),
  );

  /**
   * Follows the loading step, so that loadTags() has been called before analytics starts.
   */
  readonly startAnalytics$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TagManagerActions.loadTrackingScriptsSuccess),
      map(() => {
        this.analytics.initialise();
        return TagManagerActions.initialiseAnalyticsSuccess();
      }),
    ),
  );

  /**
   * The success action goes out after removeTags() has returned; the reload below waits for it, so
   * the trackers' clean-up comes before the page is left.
   */
  readonly removeTrackers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TagManagerActions.removeTrackers),
      map(() => {
        this.tagManager.removeTags();
        return TagManagerActions.removeTrackersSuccess();
      }),
    ),
  );

  // That script can't be taken out of a page.
  readonly reloadWithoutHotjar$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(TagManagerActions.removeTrackersSuccess),
        filter(() => !!this.window.hj),
        tap(() => this.window.location.reload()),
      ),
    { dispatch: false },
  );
}
