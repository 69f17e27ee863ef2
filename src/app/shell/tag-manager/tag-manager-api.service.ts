/*
 * Fetches an app's tracking tags as a background request; nothing is cached or caught here, so
 * each subscription sends a request and a failure reaches the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { TrackingTag } from './tag-manager.models';

@Injectable({ providedIn: 'root' })
export class TagManagerApiService {
  private readonly http = inject(HttpClient);

  fetchTags(appName: string): Observable<TrackingTag[]> {
    return this.http.get<TrackingTag[]>(ApiUrls.fullUrl(appName, '/tracking-tags/'), inBackground());
  }
}
