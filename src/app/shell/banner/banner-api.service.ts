/*
 * Fetches the organiser's banner for one app as a background request; nothing is sent before
 * somebody subscribes, and a second subscription sends a second request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { GlobalBannerConfig } from './banner.models';

@Injectable({ providedIn: 'root' })
export class BannerApiService {
  private readonly http = inject(HttpClient);

  getBannerConfig(appName: string): Observable<GlobalBannerConfig> {
    return this.http.get<GlobalBannerConfig>(ApiUrls.fullUrl(appName, '/global-banner/'), inBackground());
  }
}
