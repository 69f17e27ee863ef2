/*
 * Fetches a recording, the ways to play it and the tokens for one of those ways. Each method
 * builds its path with `apiPath`, has `ApiUrls.fullUrl` complete it for the app, and passes
 * `inBackground()` as the request's options. HttpClient sends nothing until the result is
 * subscribed to, and sends a new request for each subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PlaybackIdEntry, PlaybackTokens, Video } from './video.models';

@Injectable({ providedIn: 'root' })
export class VideoApiService {
  private readonly http = inject(HttpClient);

  getVideo(appName: string, videoId: number): Observable<Video> {
    return this.http.get<Video>(ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/`), inBackground());
  }

  getPlaybackIds(appName: string, videoId: number): Observable<PlaybackIdEntry[]> {
    return this.http.get<PlaybackIdEntry[]>(
      ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/playback-ids/`),
      inBackground(),
    );
  }

  getPlaybackTokens(appName: string, videoId: number, playbackId: string): Observable<PlaybackTokens> {
    const path = apiPath`/videos/${videoId}/playback-ids/${playbackId}/get-playback-tokens/`;
    return this.http.get<PlaybackTokens>(ApiUrls.fullUrl(appName, path), inBackground());
  }
}
