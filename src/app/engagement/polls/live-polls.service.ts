/*
 * Joins the questions of a live poll group with somebody's votes into one item. The group says
 * which poll is on air; its questions and its votes are then read side by side, and the item
 * appears once both are complete. Errors in the votes are absorbed one by one, so only the
 * questions can make the whole fail.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { currentValue } from '@core/store/current-value';
import { getLivePollId } from './live-poll-group-item';
import { LivePollingApiService } from './live-polling-api.service';
import { LivePollingSurveysApiService } from './live-polling-surveys-api.service';
import { LivePollGroup, LivePollGroupItem, PollResponseObject } from './poll.models';

type Votes = Pick<LivePollGroupItem, 'pollResponse' | 'totalVoteCount' | 'proxyResponses'>;

/**
 * Shared by all calls, so its array must not be changed in place.
 */
const NO_VOTES: Votes = { proxyResponses: [] };

/** Reads what a live poll shows, on its own page as well as beside a session. */
@Injectable({ providedIn: 'root' })
export class LivePollsService {
  private readonly api = inject(LivePollingApiService);
  private readonly votesApi = inject(LivePollingSurveysApiService);
  private readonly authentication = inject(AuthenticationFacadeService);

  /**
   * Fails only where the questions can't be read. Of somebody's votes, what can't be read stays as it is
   * `shown`: a reload that goes wrong must not undo an answer.
   */
  fetchLivePolls(
    appName: string,
    livePollGroup: LivePollGroup,
    object: PollResponseObject,
    shown: LivePollGroupItem | undefined,
  ): Observable<LivePollGroupItem> {
    // Only the first poll group counts; without one, the item has no questions.
    const pollGroupId = livePollGroup.pollgroups?.[0];
    const pollId = getLivePollId(livePollGroup);
    // Old votes may stand in only for the same poll. If poll 4 was shown and 5 is on air, a failed
    // read must not present the answer to 4 as one to 5.
    const known = shown && getLivePollId(shown.livePollGroup) === pollId ? shown : NO_VOTES;
    // `forkJoin` needs a value from each source, hence `of(...)` where there is nothing to read.
    return forkJoin([
      pollGroupId ? this.api.getPollGroup(appName, pollGroupId) : of(undefined),
      pollId ? this.fetchVotes(appName, pollId, object, known) : of(NO_VOTES),
    ]).pipe(map(([pollGroup, votes]) => ({ livePollGroup, pollGroup, object, ...votes })));
  }

  private fetchVotes(
    appName: string,
    pollId: number,
    object: PollResponseObject,
    known: Votes,
  ): Observable<Votes> {
    // Each request catches its own error, as otherwise one failure would cancel the other two. A
    // 404 means that there is no answer, so it clears the one shown, while other errors keep it.
    // Proxy responses are asked for only when somebody is signed in; otherwise the list is empty.
    return forkJoin({
      pollResponse: this.api.getPollResponse(appName, pollId, object).pipe(
        map((response) => response ?? undefined),
        catchError(({ status }: HttpErrorResponse) => of(status === 404 ? undefined : known.pollResponse)),
      ),
      totalVoteCount: this.votesApi.getTotalVoteCount(appName, pollId).pipe(
        map((count) => count?.total_vote_count ?? undefined),
        catchError(() => of(known.totalVoteCount)),
      ),
      proxyResponses: currentValue(this.authentication.isAuthenticated())
        ? this.votesApi.getProxyResponses(appName, pollId).pipe(
            map((responses) => responses ?? []),
            catchError(() => of(known.proxyResponses)),
          )
        : of([]),
    });
  }
}
