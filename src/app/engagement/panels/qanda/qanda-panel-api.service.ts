/*
 * Holds the HTTP calls for a board, its questions, votes and answers, and keeps no state. The
 * reads are marked as background requests; the writes are ordinary ones. Errors are passed on to
 * the caller.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { CursorPage } from '@ui/lists/list.models';
import { QandaAnswer, QandaIdentity, QandaQuestion, QandaSession, QandaVote } from './qanda-panel.models';

/**
 * `path` is appended as it stands, so callers with an id in it build it with `apiPath` first.
 * Board 5 with `cursor/` gives `/qanda/5/questions/cursor/`.
 */
const questionsUrl = (appName: string, qandaId: number, path = '') =>
  ApiUrls.fullUrl(appName, apiPath`/qanda/${qandaId}/questions/` + path);

/** A board is read again with every vote in the room: a refusal is the panel's to tell, and leads nobody away. */
@Injectable({ providedIn: 'root' })
export class QandaPanelApiService {
  private readonly http = inject(HttpClient);

  getQanda(appName: string, qandaId: number): Observable<QandaSession> {
    return this.http.get<QandaSession>(ApiUrls.fullUrl(appName, apiPath`/qanda/${qandaId}/`), inBackground());
  }

  /** Those of the signed-in person and of this device, on all of the app's boards. */
  getQandaVotes(appName: string, anonymousToken = ''): Observable<QandaVote[]> {
    // The default covers a token that isn't known yet, as a query parameter needs a value.
    const params = { anonymous_id: anonymousToken };
    return this.http.get<QandaVote[]>(ApiUrls.fullUrl(appName, '/qanda-votes/'), {
      ...inBackground(),
      params,
    });
  }

  getQandaQuestions(
    appName: string,
    qandaId: number,
    cursor?: string,
  ): Observable<CursorPage<QandaQuestion>> {
    // Without a cursor the parameter is left out, which asks for the first page.
    return this.http.get<CursorPage<QandaQuestion>>(questionsUrl(appName, qandaId, 'cursor/'), {
      ...inBackground(),
      params: cursor ? { cursor } : {},
    });
  }

  submitQuestion(appName: string, qandaId: number, text: string, asker: QandaIdentity): Observable<unknown> {
    // An asker has either a person or an anonymous id; the undefined one disappears when the body
    // is turned into JSON.
    const body = { qanda: qandaId, text, asked_by: asker.person, anonymous_id: asker.anonymous_id };
    return this.http.post(questionsUrl(appName, qandaId), body);
  }

  submitVote(
    appName: string,
    qandaId: number,
    questionId: number,
    voter: QandaIdentity,
  ): Observable<QandaVote> {
    // The identity is itself the body, so its field names are what the server receives.
    return this.http.post<QandaVote>(questionsUrl(appName, qandaId, apiPath`${questionId}/vote/`), voter);
  }

  submitUnVote(
    appName: string,
    qandaId: number,
    questionId: number,
    voter: QandaIdentity,
  ): Observable<unknown> {
    return this.http.post(questionsUrl(appName, qandaId, apiPath`${questionId}/unvote/`), voter);
  }

  /**
   * Carries no identity, unlike questions and votes.
   */
  submitAnswer(appName: string, qandaId: number, questionId: number, text: string): Observable<QandaAnswer> {
    return this.http.post<QandaAnswer>(questionsUrl(appName, qandaId, apiPath`${questionId}/answers/`), {
      text,
    });
  }
}
