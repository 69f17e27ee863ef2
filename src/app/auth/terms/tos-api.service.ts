/*
 * Reads an app's terms, asks whether the signed-in person has agreed to them, and records the
 * agreement. Both reads carry the background options, while the agreement is sent as an ordinary
 * request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { Terms } from './terms.models';

@Injectable({ providedIn: 'root' })
export class TosApiService {
  private readonly http = inject(HttpClient);

  get(appName: string): Observable<Terms> {
    return this.http.get<Terms>(ApiUrls.fullUrl(appName, '/terms/'), inBackground());
  }

  /**
   * Unwraps the has_agreed field, so callers get a plain boolean.
   */
  hasAccepted(appName: string): Observable<boolean> {
    return this.http
      .get<{ has_agreed: boolean }>(ApiUrls.fullUrl(appName, '/terms/has-accepted/'), inBackground())
      .pipe(map(({ has_agreed }) => has_agreed));
  }

  /**
   * The body is empty: the URL names the app, and nothing else is passed on.
   */
  agree(appName: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/terms/agree/'), {});
  }
}
