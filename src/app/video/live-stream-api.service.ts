/*
 * Reads live streams, their module and their playback tokens over HTTP. Each method returns a cold
 * stream that sends its request on subscription and leaves a failure to the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { LiveStream, LiveStreamModuleData, PlaybackTokens } from './video.models';

@Injectable({ providedIn: 'root' })
export class LiveStreamApiService {
  private readonly http = inject(HttpClient);

  /** All of the app's. */
  getLiveStreams(appName: string, options?: ReadOptions): Observable<LiveStream[]> {
    return this.http.get<LiveStream[]>(ApiUrls.fullUrl(appName, '/live-streams/'), options);
  }

  /**
   * The caller chooses through `options` how the request is made, for example when it repeats a
   * read; without them it is an ordinary one.
   */
  getLiveStreamModule(
    appName: string,
    moduleId: number,
    options?: ReadOptions,
  ): Observable<LiveStreamModuleData> {
    const path = apiPath`/modules/${moduleId}/livestream/`;
    return this.http.get<LiveStreamModuleData>(ApiUrls.fullUrl(appName, path), options);
  }

  fetchSingleLiveStream(appName: string, streamId: number): Observable<LiveStream> {
    return this.http.get<LiveStream>(ApiUrls.fullUrl(appName, apiPath`/live-streams/${streamId}/`));
  }

  /**
   * Takes no options, unlike the reads of the list and the module: tokens are requested with
   * `inBackground()` whoever asks.
   */
  fetchPlaybackTokens(appName: string, streamId: number): Observable<PlaybackTokens> {
    const path = apiPath`/live-streams/${streamId}/get-playback-tokens/`;
    return this.http.get<PlaybackTokens>(ApiUrls.fullUrl(appName, path), inBackground());
  }
}
