/*
 * Turns a video or a live stream into what the player needs, or into an error text. Both ways wait
 * for the open app's name, ask the API and end in the same two helpers. Failures become ordinary
 * values, so callers handle a single type and need no error handler.
 */
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { getFailureText } from '@core/rest/request-failure';
import { injectForOpenApp } from '@core/store/app-request';
import { LiveStreamApiService } from './live-stream-api.service';
import { VideoApiService } from './video-api.service';
import { PlaybackTokens } from './video.models';

/** What the player needs, or a text that may be shown in its place. */
export type Playback = { tokens: PlaybackTokens; error?: undefined } | { tokens?: undefined; error: string };

/** Gets leave to play what the platform hosts. For signed-in people only: a visitor's request is refused. */
@Injectable({ providedIn: 'root' })
export class PlaybackService {
  private readonly forOpenApp = injectForOpenApp();
  private readonly liveStreamApi = inject(LiveStreamApiService);
  private readonly videoApi = inject(VideoApiService);

  /**
   * Takes two requests, as the tokens are given out per playback id. Only the first id is used;
   * with an empty list, the second request is never sent.
   */
  ofVideo(videoId: number): Observable<Playback> {
    return this.forOpenApp((appName) =>
      this.videoApi
        .getPlaybackIds(appName, videoId)
        .pipe(
          switchMap(([first]) =>
            first?.playback_id
              ? this.videoApi.getPlaybackTokens(appName, videoId, first.playback_id).pipe(map(toPlayback))
              : of({ error: 'NO_PLAYBACK_IDS' }),
          ),
        ),
    ).pipe(catchError(toFailure));
  }

  ofLiveStream(streamId: number): Observable<Playback> {
    return this.forOpenApp((appName) => this.liveStreamApi.fetchPlaybackTokens(appName, streamId)).pipe(
      map(toPlayback),
      catchError(toFailure),
    );
  }
}

/**
 * Tokens without a playback id count as a failure, because there is nothing to play with them.
 */
const toPlayback = (tokens: PlaybackTokens): Playback =>
  tokens.playback_id ? { tokens } : { error: 'NO_PLAYBACK_IDS' };
const toFailure = (error: unknown): Observable<Playback> => of({ error: getFailureText(error) });
