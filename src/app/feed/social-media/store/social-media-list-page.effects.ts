/*
 * Loads the module for the list page and takes the visitor on to a network. A successful load
 * fills the state and also reaches openOnlyNetwork$, which picks the network itself if there is
 * just one. That choice and a click in the list both end in goToNetwork$, which navigates in the
 * app or opens the network's own site.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { mergeMap, switchMap, takeUntil } from 'rxjs';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { NavigationHistoryFacadeService } from '@core/routing/navigation-history/store/navigation-history-facade.service';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { getNetworks } from '../networks';
import { SocialMediaApiService } from '../social-media-api.service';
import { SocialMediaUrlBuilderService } from '../social-media-url-builder.service';
import { SocialMediaApiActions, SocialMediaListPageActions } from './social-media.actions';

@Injectable()
export class SocialMediaListPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SocialMediaApiService);
  private readonly history = inject(NavigationHistoryService);
  private readonly historyFacade = inject(NavigationHistoryFacadeService);
  private readonly request = injectAppRequest();
  private readonly router = inject(Router);
  private readonly socialUrls = inject(SocialMediaUrlBuilderService);

  /**
   * With switchMap a new enterPage drops the request before it, so a late answer can't replace the
   * newer module. The takeUntil belongs on the inner stream: on the outer one, the first leavePage
   * would end the effect for good.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SocialMediaListPageActions.enterPage),
      switchMap(({ socialMediaModuleId }) =>
        this.request(
          (appName) => this.api.getSocialMediaModule(appName, socialMediaModuleId),
          (socialMediaModule) =>
            SocialMediaApiActions.getSocialMediaListPageDataSuccess({ socialMediaModule }),
          SocialMediaApiActions.getSocialMediaListPageDataFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(SocialMediaListPageActions.leavePage)))),
      ),
    ),
  );

  /**
   * The history is read only when a success arrives, so it is the state at that moment.
   */
  readonly openOnlyNetwork$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SocialMediaApiActions.getSocialMediaListPageDataSuccess),
      concatLatestFrom(() => this.historyFacade.getCurrentState()),
      mergeMap(([{ socialMediaModule: module }, lastVisited]) => {
        // Only filled-in networks count. With just a Facebook name there are no others and it
        // opens; with a Twitter name and hashtags there are two, and the list stays.
        const [network, ...others] = getNetworks(module);
        // Somebody may be on their way to another page already.
        if (!network || others.length || this.router.currentNavigation()) return [];
        // Only a list that took a while to load has got into the history.
        if (network.path && lastVisited?.url === this.router.url) this.history.forget();
        // With replaceUrl the network's page takes the list's place in the browser history.
        // Otherwise going back would reach the list, which would send the visitor forward again.
        return [SocialMediaListPageActions.goToNetwork({ moduleId: module.id, network, replaceUrl: true })];
      }),
    ),
  );

  /**
   * Clicks come without replaceUrl, so they add a history entry as usual.
   */
  readonly goToNetwork$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SocialMediaListPageActions.goToNetwork),
      mergeMap(({ moduleId, network: { site, name, path }, replaceUrl }) => {
        // Instagram and LinkedIn have no path, so they open in a new window. The empty array means
        // that no further action is dispatched.
        if (!path) {
          this.socialUrls.open(this.socialUrls.getPageUrl(site, name));
          return [];
        }
        // For module 7 and the Facebook name summit, the segments are 7, the socialmedia path,
        // facebook and summit.
        const urlSegments = [moduleId, ModuleTypePath.socialmedia, ...path];
        return [AppRoutingActions.goToAppModule({ urlSegments, extras: { replaceUrl } })];
      }),
    ),
  );
}
