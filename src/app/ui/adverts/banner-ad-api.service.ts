/*
 * Fetches an app's banners as a background request, in the order the server gives them; sorting
 * and failures are left to the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { BannerAd } from './banner-ad.models';

@Injectable({ providedIn: 'root' })
export class BannerAdApiService {
  private readonly http = inject(HttpClient);

  getBannerAds(appName: string): Observable<BannerAd[]> {
    return this.http.get<BannerAd[]>(ApiUrls.fullUrl(appName, '/banners/'), inBackground());
  }
}
