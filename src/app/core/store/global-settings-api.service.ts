/*
 * Asks the API for an event app's rules on booking meetings. Nothing is cached here: the request
 * leaves on subscription, once for each subscriber, and the answer is kept in the store.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { MeetingBookingConfig } from './global-settings.models';

@Injectable({ providedIn: 'root' })
export class GlobalSettingsApiService {
  private readonly http = inject(HttpClient);

  getMeetingBookingConfig(appName: string): Observable<MeetingBookingConfig> {
    return this.http.get<MeetingBookingConfig>(
      ApiUrls.fullUrl(appName, '/mbookings/integration/'),
      inBackground(),
    );
  }
}
