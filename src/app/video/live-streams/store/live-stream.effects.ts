/*
 * Does the live stream list's work outside the store. Entering or refreshing the page reads the
 * streams together with the open module, and the result goes to the reducer as an action. While
 * the page is open, realtime messages cause further reads in the background. A click on a stream
 * leads to its page or, for visitors, to a login prompt.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { forkJoin, mergeMap, Observable, switchMap, takeUntil } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { refreshMap } from '@core/store/stream-operators';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { LiveStreamApiService } from '../../live-stream-api.service';
import { LiveStreamApiActions, LivestreamListPageActions } from './live-stream.actions';

@Injectable()
export class LiveStreamEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(LiveStreamApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly load = injectPageLoad(LivestreamListPageActions.leavePage);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();

  private readonly pageLeft$ = this.actions$.pipe(ofType(LivestreamListPageActions.leavePage));

  /**
   * A newer enter or refresh drops the load that is still running, so a late answer for another
   * module can't overwrite the current one.
   */
  readonly liveStreamListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.enterPage, LivestreamListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) => this.read(appName, action.moduleId),
          (data) => LiveStreamApiActions.getLiveStreamsPageDataSuccess(data),
          LiveStreamApiActions.getLiveStreamsPageDataFailure,
        ),
      ),
    ),
  );

  /**
   * The stop signal sits inside switchMap: leaving ends this page's subscription only, and the
   * effect itself lives on for the next visit.
   */
  readonly followUpdates$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.enterPage),
      switchMap(({ moduleId }) =>
        this.realtime.whenChanged('livestream', 'livestreammodule').pipe(
          refreshMap(() => this.readAnew(moduleId)),
          takeUntil(this.pageLeft$),
        ),
      ),
    ),
  );

  /**
   * Gives one navigation action for people who are signed in and none for visitors, who get the
   * prompt instead.
   */
  readonly viewStream$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.viewStream),
      concatLatestFrom(() => [this.authentication.isAuthenticated(), this.appCore.getAppName()]),
      mergeMap(([{ streamId }, isAuthenticated, appName]) => {
        const urlSegments = [RoutePath.liveStream, streamId];
        if (isAuthenticated) return [AppRoutingActions.goToAppPage({ urlSegments })];
        // The empty first part gives the path its leading slash: app "demo" and stream 7 become
        // "/demo/", the live stream segment and "/7".
        this.loginPrompt.showPrompt('LIVE_STREAM_LOGIN_PROMPT', ['', appName, ...urlSegments].join('/'));
        return [];
      }),
    ),
  );

  /**
   * Answers once both requests have completed; if either fails, the whole read fails.
   */
  private read(appName: string, moduleId: number, options?: ReadOptions) {
    return forkJoin({
      liveStreams: this.api.getLiveStreams(appName, options),
      liveStreamModule: this.api.getLiveStreamModule(appName, moduleId, options),
    });
  }

  /**
   * Sends no failure action, so a background read that comes to nothing leaves the shown list as
   * it is.
   */
  private readAnew(moduleId: number): Observable<Action> {
    return this.request(
      (appName) => this.read(appName, moduleId, inBackground()).pipe(retryUntilAnswered()),
      (data) => LiveStreamApiActions.getLiveStreamsPageDataSuccess(data),
      () => [],
    );
  }
}
