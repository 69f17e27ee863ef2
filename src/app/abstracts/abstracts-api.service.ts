/*
 * Talks to the backend about abstracts: it reads the module, its tags and its submissions, and
 * sets or removes a like. Each method joins the app's name with a path and returns HttpClient's
 * cold observable, so nothing is sent until somebody subscribes, and each further subscription
 * sends the request again. It keeps no state.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { AbstractsApiPaths } from './abstracts-api-paths';
import { AbstractsListQuery, AbstractsModuleData, AbstractSubmission, AbstractTag } from './abstracts.models';

@Injectable({ providedIn: 'root' })
export class AbstractsApiService {
  private readonly http = inject(HttpClient);

  getAbstractModule(appName: string, moduleId: number): Observable<AbstractsModuleData> {
    return this.http.get<AbstractsModuleData>(ApiUrls.fullUrl(appName, AbstractsApiPaths.module(moduleId)));
  }

  getTags(appName: string, moduleId: number): Observable<AbstractTag[]> {
    return this.http.get<AbstractTag[]>(
      ApiUrls.fullUrl(appName, AbstractsApiPaths.tags(moduleId)),
      inBackground(),
    );
  }

  getSubmissions(
    appName: string,
    moduleId: number,
    query: PageRequest<AbstractsListQuery>,
  ): Observable<PageResult<AbstractSubmission>> {
    return this.http.get<PageResult<AbstractSubmission>>(
      ApiUrls.fullUrl(appName, AbstractsApiPaths.submissionsTable(moduleId)),
      { params: { limit: 10, search: '', ...query } },
    );
  }

  getSubmission(appName: string, moduleId: number, id: number): Observable<AbstractSubmission> {
    return this.http.get<AbstractSubmission>(
      ApiUrls.fullUrl(appName, AbstractsApiPaths.submission(moduleId, id)),
      { params: { expand: '~all' } },
    );
  }

  /**
   * The body is just JSON true. The answer is typed unknown, so callers can't take a new like
   * count from it.
   */
  likeSubmission(appName: string, moduleId: number, id: number): Observable<unknown> {
    const url = ApiUrls.fullUrl(appName, AbstractsApiPaths.likeSubmission(moduleId, id));
    return this.http.post(url, true);
  }

  unlikeSubmission(appName: string, moduleId: number, id: number): Observable<unknown> {
    const url = ApiUrls.fullUrl(appName, AbstractsApiPaths.unlikeSubmission(moduleId, id));
    return this.http.post(url, true);
  }
}
