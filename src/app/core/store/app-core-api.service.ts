import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { AppSettings } from './app-settings.models';

@Injectable({ providedIn: 'root' })
export class AppCoreApiService {
  private readonly http = inject(HttpClient);

  /** Whoever asks tells of a failure: an event that somebody may not open is no page to be led away from. */
  getAppSettings(appName: string): Observable<AppSettings> {
    return this.http
      .get<AppSettings>(ApiUrls.fullUrl(appName, '/'), inBackground())
      .pipe(map((settings) => ({ ...settings, theme: settings.theme ?? {} })));
  }
}
