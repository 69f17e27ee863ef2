/*
 * Builds the HTTP requests for alerts and inbox entries, each for the app named by the caller. The
 * two reads return typed data, while all changes go through `post`. Nothing is sent until the
 * returned observable is subscribed to, and each further subscription sends the request again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { PageResult } from '@ui/lists/list.models';
import { Alert, ApiNotification, NotificationQuery } from './alerts.models';

const DEFAULT_LIMIT = 10;

@Injectable({ providedIn: 'root' })
export class AlertsApiService {
  private readonly http = inject(HttpClient);

  getAlerts(appName: string): Observable<Alert[]> {
    return this.http.get<Alert[]>(ApiUrls.fullUrl(appName, '/alerts/'), inBackground());
  }

  /** Reads from `offset` on, or else from the start of the page. A limit of 0 asks for the count alone. */
  getPagedNotifications(
    appName: string,
    query: Partial<NotificationQuery> & { offset?: number },
    options?: ReadOptions,
  ): Observable<PageResult<ApiNotification>> {
    // Defaults apply to undefined only, so a limit of 0 is kept. Page 3 with a limit of 20 gives
    // offset 40; an `offset` in the query wins over the page.
    const { page = 1, limit = DEFAULT_LIMIT, offset = (page - 1) * limit, search = '' } = query;
    // Only undefined is dropped: `read: false` has to stay, as it asks for unread entries.
    const set = Object.entries(query).filter((entry): entry is [string, string | number | boolean] => {
      return entry[1] !== undefined;
    });
    // The worked out values come last, so they replace those of the same name in the query.
    return this.http.get<PageResult<ApiNotification>>(ApiUrls.fullUrl(appName, '/me/notifications/table/'), {
      ...options,
      params: { ...Object.fromEntries(set), limit, offset, search },
    });
  }

  archiveNotification(appName: string, id: number): Observable<unknown> {
    return this.post(appName, apiPath`/me/notifications/${id}/archive/`);
  }

  unarchiveNotification(appName: string, id: number): Observable<unknown> {
    return this.post(appName, apiPath`/me/notifications/${id}/unarchive/`);
  }

  archiveAllNotifications(appName: string): Observable<unknown> {
    return this.post(appName, '/me/notifications/archive-all/');
  }

  /**
   * Takes the id of the inbox entry, not that of its alert.
   */
  markNotificationAsRead(appName: string, id: string | number): Observable<unknown> {
    return this.post(appName, apiPath`/me/notifications/${id}/read/`);
  }

  markAllNotificationsAsRead(appName: string): Observable<unknown> {
    return this.post(appName, '/me/notifications/read-all/');
  }

  /**
   * Takes the id of the alert, and takes it before the app name, unlike the methods above.
   */
  sendRead(alertId: number, appName: string): Observable<unknown> {
    return this.post(appName, apiPath`/alerts/${alertId}/read/`);
  }

  /**
   * The changes carry no data beyond their path, so the body is an empty object.
   */
  private post(appName: string, path: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, path), {});
  }
}
