/*
 * Reads documents over HTTP, for a whole app or for one module, and the data of a document module.
 * Each method builds its URL from the app name and a path, and returns a cold observable: no
 * request goes out until something subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { Document, DocumentModuleData } from '@ui/media/documents-list/documents.models';

/**
 * Sent as the fields parameter by both list reads, so they ask for the same properties.
 */
const FIELDS = 'id,name,mimetype,icon_toggle,thumbnail,link';

const DocumentsApiPaths = {
  documents: '/documents/',
  // With moduleId 7 the template reads /modules/7/document/documents/.
  moduleDocuments: (moduleId: number) => apiPath`/modules/${moduleId}/document/documents/`,
  module: (moduleId: number) => apiPath`/modules/${moduleId}/document/`,
};

@Injectable({ providedIn: 'root' })
export class DocumentsApiService {
  private readonly http = inject(HttpClient);

  /** Every document of the app. */
  getDocuments(appName: string): Observable<Document[]> {
    const url = ApiUrls.fullUrl(appName, DocumentsApiPaths.documents);
    return this.http.get<Document[]>(url, { params: { fields: FIELDS } });
  }

  getModuleDocuments(appName: string, moduleId: number): Observable<Document[]> {
    const url = ApiUrls.fullUrl(appName, DocumentsApiPaths.moduleDocuments(moduleId));
    return this.http.get<Document[]>(url, { params: { fields: FIELDS } });
  }

  getDocumentModule(appName: string, moduleId: number): Observable<DocumentModuleData> {
    return this.http.get<DocumentModuleData>(ApiUrls.fullUrl(appName, DocumentsApiPaths.module(moduleId)));
  }
}
