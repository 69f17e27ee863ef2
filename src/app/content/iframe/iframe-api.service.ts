/*
 * Reads the data of an app's iframe modules in one request; there is no call for a single module,
 * so callers pick theirs by id.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { IframeModuleData } from './iframe.models';

@Injectable({ providedIn: 'root' })
export class IframeApiService {
  private readonly http = inject(HttpClient);

  getModules(appName: string): Observable<IframeModuleData[]> {
    return this.http.get<IframeModuleData[]>(ApiUrls.fullUrl(appName, '/module-types/iframe/'));
  }
}
