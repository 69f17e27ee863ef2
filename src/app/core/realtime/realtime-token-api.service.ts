/*
 * Fetches the token with which a client opens or renews its realtime connection. Nothing is kept
 * here: each subscription sends a new background request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';

@Injectable({ providedIn: 'root' })
export class RealtimeTokenApiService {
  private readonly http = inject(HttpClient);

  getAblyToken(appName: string): Observable<{ token: string }> {
    return this.http.get<{ token: string }>(ApiUrls.fullUrl(appName, '/get-ably-token/'), inBackground());
  }
}
