import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { PlaybackId, PlaybackTokens, Video } from './video.models';

@Injectable({ providedIn: 'root' })
export class VideoApiService {
  private readonly http = inject(HttpClient);

  getVideo(appName: string, videoId: number): Observable<Video> {
    return this.http.get<Video>(ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/`));
  }

  getPlaybackIds(appName: string, videoId: number): Observable<PlaybackId[]> {
    return this.http.get<PlaybackId[]>(ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/playback-ids/`));
  }

  getPlaybackTokens(appName: string, videoId: number, playbackId: string): Observable<PlaybackTokens> {
    const path = apiPath`/videos/${videoId}/playback-ids/${playbackId}/get-playback-tokens/`;
    return this.http.get<PlaybackTokens>(ApiUrls.fullUrl(appName, path));
  }
}
