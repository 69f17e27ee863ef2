/*
 * Fetches the badge design of the signed-in person for one app. The request goes out on
 * subscription, once for each subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { Badge } from './badge.models';

@Injectable({ providedIn: 'root' })
export class BadgeApiService {
  private readonly http = inject(HttpClient);

  getBadge(appName: string): Observable<Badge> {
    return this.http.get<Badge>(ApiUrls.fullUrl(appName, '/my-badge/'));
  }
}
