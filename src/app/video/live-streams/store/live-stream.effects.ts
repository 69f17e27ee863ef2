import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { forkJoin, map, merge, mergeMap, switchMap, takeUntil } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { RoutePath } from '@core/routing/route-paths';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { LiveStreamApiService } from '../../live-stream-api.service';
import { LiveStream, LiveStreamModuleData } from '../../video.models';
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

  private readonly pageLeft$ = this.actions$.pipe(ofType(LivestreamListPageActions.leavePage));

  readonly liveStreamListPageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.enterPage, LivestreamListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin({
              liveStreams: this.api.getLiveStreams(appName),
              liveStreamModule: this.api.getLiveStreamModule(appName, action.moduleId),
            }),
          (data) => LiveStreamApiActions.getLiveStreamsPageDataSuccess(data),
          LiveStreamApiActions.getLiveStreamsPageDataFailure,
        ),
      ),
    ),
  );

  readonly followUpdates$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.enterPage),
      switchMap(() =>
        merge(
          this.realtime
            .getEvents<LiveStream>('livestream.update')
            .pipe(map(({ record }) => LiveStreamApiActions.streamUpdated({ stream: record }))),
          this.realtime
            .getEvents<LiveStreamModuleData>('livestreammodule.update')
            .pipe(map(({ record }) => LiveStreamApiActions.moduleUpdated({ liveStreamModule: record }))),
        ).pipe(takeUntil(this.pageLeft$)),
      ),
    ),
  );

  readonly viewStream$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivestreamListPageActions.viewStream),
      concatLatestFrom(() => [this.authentication.isAuthenticated(), this.appCore.getAppName()]),
      mergeMap(([{ streamId }, isAuthenticated, appName]) => {
        const urlSegments = [RoutePath.liveStream, streamId];
        if (isAuthenticated) return [AppRoutingActions.goToAppPage({ urlSegments })];
        this.loginPrompt.showPrompt('LIVE_STREAM_LOGIN_PROMPT', ['', appName, ...urlSegments].join('/'));
        return [];
      }),
    ),
  );
}
