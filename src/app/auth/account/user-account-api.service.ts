/*
 * Sends the two requests about a person's own data, to addresses that belong to the given app.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';

@Injectable({ providedIn: 'root' })
export class UserAccountApiService {
  private readonly http = inject(HttpClient);

  /** The server sends the data by e-mail. */
  requestPersonalData(appName: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/download-personal-data/'), {});
  }

  /**
   * The body is empty and names nobody, so the server has to know the person from the request's
   * login. Nothing is sent until somebody subscribes.
   */
  deletePersonalData(appName: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/forget-me/'), {});
  }
}
