import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { AbstractsListQuery, AbstractsModuleData, AbstractSubmission, AbstractTag } from './abstracts.models';

const url = (appName: string, moduleId: number, path = '') =>
  ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/abstracts/` + path);

const AS_JSON = { headers: { 'Content-Type': 'application/json' } };

@Injectable({ providedIn: 'root' })
export class AbstractsApiService {
  private readonly http = inject(HttpClient);

  getAbstractModule(appName: string, moduleId: number): Observable<AbstractsModuleData> {
    return this.http.get<AbstractsModuleData>(url(appName, moduleId));
  }

  getTags(appName: string, moduleId: number): Observable<AbstractTag[]> {
    return this.http.get<AbstractTag[]>(url(appName, moduleId, 'tags/'), inBackground());
  }

  getSubmissions(
    appName: string,
    moduleId: number,
    query: PageRequest<AbstractsListQuery>,
  ): Observable<PageResult<AbstractSubmission>> {
    return this.http.get<PageResult<AbstractSubmission>>(url(appName, moduleId, 'submissions/table/'), {
      params: { limit: 10, search: '', ...query },
    });
  }

  getSubmission(appName: string, moduleId: number, id: number): Observable<AbstractSubmission> {
    return this.http.get<AbstractSubmission>(url(appName, moduleId, apiPath`submissions/${id}/`), {
      params: { expand: '~all' },
    });
  }

  likeSubmission(appName: string, moduleId: number, id: number): Observable<unknown> {
    return this.http.post(url(appName, moduleId, apiPath`submissions/${id}/like/`), true, AS_JSON);
  }

  unlikeSubmission(appName: string, moduleId: number, id: number): Observable<unknown> {
    return this.http.post(url(appName, moduleId, apiPath`submissions/${id}/unlike/`), true, AS_JSON);
  }
}
