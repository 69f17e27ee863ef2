/*
 * Reads survey modules, poll groups and responses of one app over HTTP. The methods return cold
 * observables: nothing is sent before somebody subscribes, and a second subscription sends the
 * request again. The answers are typed but not checked at run time.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { currentValue } from '@core/store/current-value';
import { PollApiPaths } from './poll-api-paths';
import { PollGroup, PollGroupSummary, PollResponse, SurveyModuleData } from './poll.models';

@Injectable({ providedIn: 'root' })
export class SurveysApiService {
  private readonly http = inject(HttpClient);
  private readonly authentication = inject(AuthenticationFacadeService);

  getSurveyModule(appName: string, moduleId: number): Observable<SurveyModuleData> {
    return this.http.get<SurveyModuleData>(ApiUrls.fullUrl(appName, PollApiPaths.surveyModule(moduleId)));
  }

  getPollGroups(appName: string): Observable<PollGroupSummary[]> {
    return this.http.get<PollGroupSummary[]>(ApiUrls.fullUrl(appName, PollApiPaths.pollGroups));
  }

  getPollGroupsForModule(appName: string, moduleId: number): Observable<PollGroupSummary[]> {
    return this.http.get<PollGroupSummary[]>(
      ApiUrls.fullUrl(appName, PollApiPaths.pollGroupsForModule(moduleId)),
    );
  }

  /**
   * The caller decides by the options whether this is a background request, as SurveyStoreService
   * does when it loads a survey.
   */
  getPollGroupDetail(appName: string, groupId: number, options?: ReadOptions): Observable<PollGroup> {
    return this.http.get<PollGroup>(ApiUrls.fullUrl(appName, PollApiPaths.pollGroupDetail(groupId)), options);
  }

  /** Those of the signed-in person, or else of this browser. */
  getPollResponses(appName: string): Observable<PollResponse[]> {
    // The token is looked up when the method is called, not on subscription. Call it anew after a
    // login or logout, or the path may belong to the earlier state.
    const token = currentValue(this.authentication.getAnonymousTokenIfUnauthenticated());
    const path = token ? PollApiPaths.pollResponsesAnonymous(token) : PollApiPaths.pollResponses;
    // Responses are requested in the background whoever asks, so there is no options parameter.
    return this.http.get<PollResponse[]>(ApiUrls.fullUrl(appName, path), inBackground());
  }
}
