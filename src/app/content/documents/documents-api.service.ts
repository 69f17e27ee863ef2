import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { Document, DocumentModuleData } from './documents.models';

const FIELDS = 'id,name,mimetype,icon_toggle,thumbnail,link';

@Injectable({ providedIn: 'root' })
export class DocumentsApiService {
  private readonly http = inject(HttpClient);

  /** Every document of the app. */
  getDocuments(appName: string): Observable<Document[]> {
    return this.http.get<Document[]>(ApiUrls.fullUrl(appName, '/documents/'), { params: { fields: FIELDS } });
  }

  getModuleDocuments(appName: string, moduleId: number): Observable<Document[]> {
    const url = ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/document/documents/`);
    return this.http.get<Document[]>(url, { params: { fields: FIELDS } });
  }

  getDocumentModule(appName: string, moduleId: number): Observable<DocumentModuleData> {
    return this.http.get<DocumentModuleData>(
      ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/document/`),
    );
  }
}
