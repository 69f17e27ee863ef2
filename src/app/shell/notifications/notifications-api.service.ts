import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';

@Injectable({ providedIn: 'root' })
export class NotificationsApiService {
  private readonly http = inject(HttpClient);

  /** The path, with an optional query, that a notification leads to. */
  getNotificationDeeplink(appName: string, id: string): Observable<{ deeplink: string }> {
    return this.http.get<{ deeplink: string }>(
      ApiUrls.fullUrl(appName, apiPath`/me/notifications/${id}/deeplink/`),
    );
  }

  /** Lets the platform send push messages to this browser. */
  requestPushNotifications(appName: string, { endpoint, keys }: PushSubscriptionJSON): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/me/browser-notifications/'), {
      auth: keys?.['auth'],
      endpoint,
      p256dh: keys?.['p256dh'],
    });
  }
}
