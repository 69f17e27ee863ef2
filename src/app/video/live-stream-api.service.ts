import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { PlaybackTokens } from './video.models';

@Injectable({ providedIn: 'root' })
export class LiveStreamApiService {
  private readonly http = inject(HttpClient);

  fetchPlaybackTokens(appName: string, streamId: number): Observable<PlaybackTokens> {
    const path = apiPath`/live-streams/${streamId}/get-playback-tokens/`;
    return this.http.get<PlaybackTokens>(ApiUrls.fullUrl(appName, path));
  }
}
