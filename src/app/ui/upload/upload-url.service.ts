import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';

/** A form that the file storage accepts one file with. */
export interface UploadUrlResponse {
  url: string;
  /** To be sent before the file, in their order. */
  fields: Record<string, string>;
}

@Injectable({ providedIn: 'root' })
export class UploadUrlService {
  private readonly http = inject(HttpClient);

  getUploadUrl(appName: string, filename: string): Observable<UploadUrlResponse> {
    return this.http.post<UploadUrlResponse>(ApiUrls.fullUrl(appName, '/get-upload-url/'), { filename });
  }
}
