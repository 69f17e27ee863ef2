/*
 * Reads live polls and their parts over HTTP, with each URL built for the given app. The methods
 * return cold observables, so nothing is sent before somebody subscribes, and each subscription
 * sends a request of its own. Reading an answer takes one more step, as its URL depends on who
 * asks and on what the poll is attached to.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { currentValue } from '@core/store/current-value';
import { PollApiPaths } from './poll-api-paths';
import {
  LivePollGroup,
  LivePollingModuleSettings,
  Poll,
  PollGroup,
  PollIntermission,
  PollResponse,
  PollResponseContentType,
  PollResponseObject,
  PollResponseObjectType,
  PollResults,
} from './poll.models';

/** What is on air is read again with every vote in the room, so a refusal leads nobody away. */
@Injectable({ providedIn: 'root' })
export class LivePollingApiService {
  private readonly http = inject(HttpClient);
  private readonly authentication = inject(AuthenticationFacadeService);

  getLivePollingModule(appName: string, moduleId: number): Observable<LivePollingModuleSettings> {
    // Goes out as an ordinary request, unlike the other reads here, which are marked with
    // `inBackground()`.
    return this.http.get<LivePollingModuleSettings>(
      ApiUrls.fullUrl(appName, ApiUrls.livePollingModule(moduleId)),
    );
  }

  getLivePollGroup(appName: string, id: number): Observable<LivePollGroup> {
    return this.http.get<LivePollGroup>(ApiUrls.fullUrl(appName, ApiUrls.livePollGroup(id)), inBackground());
  }

  getPollGroup(appName: string, id: number): Observable<PollGroup> {
    // The surveys service reads the same path without the background mark; this one is for reloads
    // while a poll is on air.
    return this.http.get<PollGroup>(ApiUrls.fullUrl(appName, PollApiPaths.pollGroup(id)), inBackground());
  }

  getPoll(appName: string, id: number): Observable<Poll> {
    return this.http.get<Poll>(ApiUrls.fullUrl(appName, PollApiPaths.poll(id)), inBackground());
  }

  getPollIntermission(appName: string, id: number): Observable<PollIntermission> {
    return this.http.get<PollIntermission>(
      ApiUrls.fullUrl(appName, PollApiPaths.pollIntermission(id)),
      inBackground(),
    );
  }

  getPollResponse(
    appName: string,
    pollId: number,
    object: PollResponseObject,
  ): Observable<PollResponse | null> {
    // The URL is put together when the method is called, not on subscribing, so a later change of
    // the token doesn't affect an observable that already exists.
    return this.http.get<PollResponse | null>(
      ApiUrls.fullUrl(appName, this.getPollResponseUrl(pollId, object)),
      inBackground(),
    );
  }

  getPollResults(appName: string, pollId: number): Observable<PollResults> {
    return this.http.get<PollResults>(
      ApiUrls.fullUrl(appName, PollApiPaths.pollResults(pollId)),
      inBackground(),
    );
  }

  /** A visitor's answer is found by their token alone. */
  private getPollResponseUrl(pollId: number, { objectId, contentType }: PollResponseObject): string {
    // The order matters: a token wins even when an object is given. Without a token, a missing
    // `objectId` leads to the poll's plain response, and an object without a content type counts
    // as a session. So `objectId` 7 alone asks for the answer given in session 7.
    const token = currentValue(this.authentication.getAnonymousTokenIfUnauthenticated());
    if (token) return PollApiPaths.pollResponseAnonymous(pollId, token);
    if (!objectId) return PollApiPaths.pollResponse(pollId);
    return PollApiPaths.pollSessionResponse(
      pollId,
      objectId,
      remapContentType(contentType || PollResponseContentType.Session),
    );
  }
}

/**
 * The URL of an answer has another name for abstracts than the one callers pass in; other types go
 * through unchanged.
 */
function remapContentType(contentType: string): string {
  return contentType === PollResponseContentType.Abstracts ? PollResponseObjectType.Abstracts : contentType;
}
