/*
 * Posts whether the user agrees to analytics in one app, as a background request. The other cookie
 * choices are not part of the body, and nothing is sent without a subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';

@Injectable({ providedIn: 'root' })
export class CookieConsentApiService {
  private readonly http = inject(HttpClient);

  setCookieConsent(appName: string, analyticsOptIn: boolean): Observable<unknown> {
    return this.http.post(
      ApiUrls.fullUrl(appName, '/me/set-analytics-prefs/'),
      {
        analytics_opt_in: analyticsOptIn,
      },
      inBackground(),
    );
  }
}
