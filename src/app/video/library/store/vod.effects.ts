/*
 * Carries out the video library's actions: requests, navigation and messages. An effect that reads
 * or writes runs a request for the open app and turns its outcome into a success or failure
 * action, which the reducer or another effect then picks up. How the streams are flattened
 * matters: reads use `switchMap`, so that a newer one replaces an older, while likes use
 * `mergeMap`, so that a write for one video doesn't cancel that for another.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { forkJoin, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { getFailureText } from '@core/rest/request-failure';
import { NavigationHistoryActions } from '@core/routing/navigation-history/store/navigation-history.actions';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PlaybackService } from '../../playback.service';
import { VideoApiService } from '../../video-api.service';
import { VodApiService } from '../vod-api.service';
import { videoLikeKey, VodActions } from './vod.actions';

@Injectable()
export class VodEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(VodApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly playback = inject(PlaybackService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly videoApi = inject(VideoApiService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Asking for another module drops the request still running, so its late answer can't overwrite
   * the newer module.
   */
  readonly fetchVodModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.getVODModule),
      switchMap(({ moduleId }) =>
        this.request(
          (appName) => this.api.getVodModule(appName, moduleId),
          (module) => VodActions.getVODModuleSuccess({ module }),
          () => VodActions.getVODModuleFailure(),
        ),
      ),
    ),
  );

  /**
   * `concatLatestFrom` looks up the login state when the action arrives, not when the effect is
   * set up. Whoever is logged in goes on to the video; others get the prompt, and the empty array
   * means that no action follows.
   */
  readonly playVideo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.playVideo),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      mergeMap(([{ video }, isAuthenticated]) => {
        const urlSegments = [ModuleTypePath.videolibrary, 'video', video.id];
        if (isAuthenticated) return [AppRoutingActions.goToAppModulePage({ urlSegments })];
        this.loginPrompt.showPrompt('VOD_LOGIN_PROMPT');
        return [];
      }),
    ),
  );

  /**
   * Reads the video and its playback at the same time. `forkJoin` emits once both have completed,
   * so if one read fails there is no success. An answer without tokens and a failed request end in
   * the same action, each with its text. Another video replaces the running request; leaving the
   * page ends it through `takeUntil`, which sits on the inner stream so that the effect itself
   * lives on for the next visit.
   */
  readonly openVideo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.enterVideoPage),
      switchMap(({ videoId }) =>
        this.request(
          (appName) =>
            forkJoin({
              video: this.videoApi.getVideo(appName, videoId),
              playback: this.playback.ofVideo(videoId),
            }),
          ({ video, playback: { tokens, error } }) =>
            tokens
              ? VodActions.getVideoPlaybackTokensSuccess({ video, playbackTokens: tokens })
              : VodActions.getVideoPlaybackTokensFailure({ error }),
          ({ error }) => VodActions.getVideoPlaybackTokensFailure({ error: getFailureText(error) }),
        ).pipe(takeUntil(this.actions$.pipe(ofType(VodActions.leaveVideoPage)))),
      ),
    ),
  );

  /**
   * Shows the failure's text, then emits two actions in this order: the navigation to the library,
   * and the one for the navigation history.
   */
  readonly redirectToModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.getVideoPlaybackTokensFailure),
      tap(({ error }) => this.toasts.error(error)),
      // In the video's place, or Back would lead there and forward again.
      mergeMap(() => [
        AppRoutingActions.goToAppModulePage({
          urlSegments: [ModuleTypePath.videolibrary],
          extras: { replaceUrl: true },
        }),
        NavigationHistoryActions.forget(),
      ]),
    ),
  );

  /**
   * Likes for different videos may run side by side, while the key given to `writes.once` ties
   * together the writes for one video. The server answers with the whole video, which the reducer
   * puts in place of the one it holds.
   */
  readonly likeVideo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.likeVideo),
      mergeMap(({ videoId }) =>
        this.writes.once(
          videoLikeKey(videoId),
          this.request(
            (appName) => this.api.likeVideo(appName, videoId),
            (video) => VodActions.likeVideoSuccess({ video }),
            VodActions.likeVideoFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * Uses the same key as `likeVideo$`. The answer's body is ignored: the success action carries
   * the id, and the reducer works out the video's new state.
   */
  readonly unlikeVideo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(VodActions.unlikeVideo),
      mergeMap(({ videoId }) =>
        this.writes.once(
          videoLikeKey(videoId),
          this.request(
            (appName) => this.api.unlikeVideo(appName, videoId),
            () => VodActions.unlikeVideoSuccess({ videoId }),
            VodActions.unlikeVideoFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * What leaves this stream is the failure action itself. Without `dispatch: false` it would be
   * dispatched again and start the effect over, without end.
   */
  readonly showError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(VodActions.likeVideoFailure, VodActions.unlikeVideoFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );
}
