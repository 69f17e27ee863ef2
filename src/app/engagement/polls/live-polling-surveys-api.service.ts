/*
 * Sends answers and proxy votes, and reads the poll groups and the vote counts that go with them.
 * Writes return the bare response as `unknown`, so callers have to keep what they sent if they
 * want to show it, as `withVotes` does. The vote count and the proxy responses are read in the
 * background, because they are fetched again along with a live poll.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { currentValue } from '@core/store/current-value';
import { PollApiPaths } from './poll-api-paths';
import { PollGroup, PollGroupSummary, PollSubmission, ProxyVotes } from './poll.models';

/** Answering, in live polls and surveys alike. */
@Injectable({ providedIn: 'root' })
export class LivePollingSurveysApiService {
  private readonly http = inject(HttpClient);
  private readonly authentication = inject(AuthenticationFacadeService);

  getPollGroups(appName: string): Observable<PollGroupSummary[]> {
    return this.http.get<PollGroupSummary[]>(ApiUrls.fullUrl(appName, PollApiPaths.pollGroups));
  }

  getPollGroup(appName: string, id: number): Observable<PollGroup> {
    return this.http.get<PollGroup>(ApiUrls.fullUrl(appName, PollApiPaths.pollGroup(id)));
  }

  /**
   * The token is read when the method is called, not on subscribing. Fields that are undefined,
   * such as `object_id` for a poll without an object, are dropped when the body becomes JSON.
   */
  submitPoll(appName: string, submission: PollSubmission): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, PollApiPaths.pollSubmit), {
      anonymous_id: currentValue(this.authentication.getAnonymousTokenIfUnauthenticated()),
      response: submission.submissionValue,
      poll: submission.pollId,
      object_id: submission.objectId,
      content_type: submission.contentType,
    });
  }

  /**
   * Sends all responses for the poll in one request, not one request for each vote.
   */
  submitProxyVotes(appName: string, { pollId, responses }: ProxyVotes): Observable<unknown> {
    return this.http.put(ApiUrls.fullUrl(appName, PollApiPaths.proxyPollSubmit), { poll: pollId, responses });
  }

  emailSurveys(appName: string, userId: number): Observable<unknown> {
    // HttpClient parses a body as JSON by default and reports an error if that fails. As an array
    // buffer, any body is accepted.
    return this.http.get(ApiUrls.fullUrl(appName, ApiUrls.emailSurveys(userId)), {
      responseType: 'arraybuffer',
    });
  }

  getTotalVoteCount(
    appName: string,
    pollId: number,
  ): Observable<{ total_vote_count?: number | null } | null> {
    // The body, or the count in it, may be null. `LivePollsService` turns both into undefined.
    return this.http.get(ApiUrls.fullUrl(appName, PollApiPaths.totalVoteCount(pollId)), inBackground());
  }

  /**
   * The entries stay `unknown` because the live poll needs only how many there are.
   */
  getProxyResponses(appName: string, pollId: number): Observable<unknown[]> {
    return this.http.get<unknown[]>(
      ApiUrls.fullUrl(appName, PollApiPaths.proxyVoteResponses(pollId)),
      inBackground(),
    );
  }
}
