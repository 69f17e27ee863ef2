/*
 * Reads the HTML of one module over HTTP; the request is sent on subscription, and errors reach
 * the subscriber through the observable.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';

export interface HtmlModuleData {
  html: string;
}

@Injectable({ providedIn: 'root' })
export class HtmlApiService {
  private readonly http = inject(HttpClient);

  getHtmlModule(appName: string, moduleId: number): Observable<HtmlModuleData> {
    return this.http.get<HtmlModuleData>(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/html/`));
  }
}
