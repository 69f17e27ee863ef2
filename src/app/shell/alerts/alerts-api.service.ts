import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';

@Injectable({ providedIn: 'root' })
export class AlertsApiService {
  private readonly http = inject(HttpClient);

  markNotificationAsRead(appName: string, id: string | number): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, apiPath`/me/notifications/${id}/read/`), {});
  }
}
