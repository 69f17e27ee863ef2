/*
 * Reads info pages over HTTP: the list of a module, limited to certain fields, or a single page
 * without that limit.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { InfoPage } from './info-page.models';

/**
 * The properties that the list and its actions use. A list row that needs another one has to have
 * it added here.
 */
const LIST_FIELDS = 'id,icon_toggle,icon_img,icon_text,title,infobooth_toggle,actions';

@Injectable({ providedIn: 'root' })
export class InfoPageApiService {
  private readonly http = inject(HttpClient);

  getModuleInfoPages(appName: string, moduleId: number): Observable<InfoPage[]> {
    const url = ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/infobooth/infobooths/`);
    return this.http.get<InfoPage[]>(url, { params: { expand: '~all', fields: LIST_FIELDS } });
  }

  /**
   * The id is a string because it comes straight from the route.
   */
  getInfoPage(appName: string, infoPageId: string): Observable<InfoPage> {
    const url = ApiUrls.fullUrl(appName, apiPath`/booths/${infoPageId}/`);
    return this.http.get<InfoPage>(url, { params: { expand: '~all' } });
  }
}
