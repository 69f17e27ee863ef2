/*
 * Fetches challenge data and posts codes for one app, giving back observables that send a request
 * for each subscription. The other methods choose a path and pass it to one of two private
 * helpers, which build the full address and make the call; only the further leaderboard pages take
 * a ready address. A failed read reaches the caller as an error, whereas a failed code submission
 * arrives as an ordinary value, so its callers must look at the status.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { CursorPage } from '@ui/lists/list.models';
import {
  Challenge,
  ChallengeAttempt,
  ChallengeCompletion,
  ChallengeModuleData,
  ChallengeProgress,
  CodeSubmissionResponse,
  LeaderboardEntry,
} from './gamification.models';

@Injectable({ providedIn: 'root' })
export class GamificationApiService {
  private readonly http = inject(HttpClient);

  submitSingleChallenge(
    appName: string,
    challengeId: number,
    code: string,
  ): Observable<CodeSubmissionResponse> {
    return this.submit(ApiUrls.fullUrl(appName, apiPath`/challenges/${challengeId}/code/`), code);
  }

  submitAllChallenges(appName: string, moduleId: number, code: string): Observable<CodeSubmissionResponse> {
    return this.submit(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/challenge/try-code/`), code);
  }

  getChallengeModule(appName: string, moduleId: number): Observable<ChallengeModuleData> {
    return this.get(appName, apiPath`/modules/${moduleId}/challenge/`);
  }

  getChallenges(appName: string): Observable<Challenge[]> {
    return this.get(appName, '/challenges/');
  }

  getChallenge(appName: string, challengeId: number): Observable<Challenge> {
    return this.get(appName, apiPath`/challenges/${challengeId}/`);
  }

  getChallengeAttempts(appName: string): Observable<ChallengeAttempt[]> {
    return this.get(appName, '/challenge-attempts/');
  }

  getGamificationProgress(appName: string, moduleId: number): Observable<ChallengeProgress> {
    return this.get(appName, apiPath`/modules/${moduleId}/challenge/my-progress/`);
  }

  getChallengeCompletions(appName: string, userId: number): Observable<ChallengeCompletion[]> {
    return this.get(appName, apiPath`/completed-challenges/?user=${userId}`);
  }

  getLeaderboardInitialPage(appName: string, moduleId: number): Observable<CursorPage<LeaderboardEntry>> {
    return this.get(appName, apiPath`/modules/${moduleId}/challenge/leaderboard/cursor/`, inBackground());
  }

  /**
   * Takes the address as it stands and adds no app name or path, so it has to be complete.
   */
  getLeaderboardPage(url: string): Observable<CursorPage<LeaderboardEntry>> {
    return this.http.get<CursorPage<LeaderboardEntry>>(url, inBackground());
  }

  /**
   * The type is a claim about the JSON and is not checked at run time.
   */
  private get<T>(appName: string, path: string, options?: ReadOptions): Observable<T> {
    return this.http.get<T>(ApiUrls.fullUrl(appName, path), options);
  }

  /**
   * The whole response is observed because the status is part of the result. A 200 becomes {
   * status: 200, body }, while a 400 goes through catchError and becomes { status: 400, error },
   * after which the stream completes normally. A request that never reached the server takes the
   * same path with status 0.
   */
  private submit(url: string, code: string): Observable<CodeSubmissionResponse> {
    return this.http.post<CodeSubmissionResponse['body']>(url, { code }, { observe: 'response' }).pipe(
      map(({ status, body }) => ({ status, body })),
      catchError(({ status, error }: HttpErrorResponse) => of({ status, error })),
    );
  }
}
