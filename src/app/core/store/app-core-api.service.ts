import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { AppSettings } from './app-settings.models';

@Injectable({ providedIn: 'root' })
export class AppCoreApiService {
  private readonly http = inject(HttpClient);

  getAppSettings(appName: string): Observable<AppSettings> {
    return this.http.get<AppSettings>(ApiUrls.fullUrl(appName, '/'));
  }
}
