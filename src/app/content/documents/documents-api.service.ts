import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { Document } from './documents.models';

const FIELDS = 'id,name,mimetype,icon_toggle,thumbnail,link';

@Injectable({ providedIn: 'root' })
export class DocumentsApiService {
  private readonly http = inject(HttpClient);

  /** Every document of the app. */
  getDocuments(appName: string): Observable<Document[]> {
    return this.http.get<Document[]>(ApiUrls.fullUrl(appName, '/documents/'), { params: { fields: FIELDS } });
  }
}
