import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { QandaSession } from '@engagement/panels/qanda/qanda-panel.models';
import { QandaModuleData } from './qanda.models';

@Injectable({ providedIn: 'root' })
export class QandaApiService {
  private readonly http = inject(HttpClient);

  getQandaModule(appName: string, moduleId: number): Observable<QandaModuleData> {
    return this.http.get<QandaModuleData>(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/qanda/`));
  }

  getQandas(appName: string): Observable<QandaSession[]> {
    return this.http.get<QandaSession[]>(ApiUrls.fullUrl(appName, '/qanda/'));
  }
}
