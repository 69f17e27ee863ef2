/*
 * Sends the agenda's requests and hands back typed answers. A public method picks a path from
 * AgendaApiPaths, and the private get and post turn it into a full address for the given app.
 * Module settings, session lists and full sessions pass through a completing function before
 * callers see them; the other reads come back as the server sent them. Nothing is cached here: a
 * request leaves on subscription, and a second subscription sends it again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable, throwError } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { EnvironmentService } from '@core/services/environment.service';
import { AgendaApiPaths } from './agenda-api-paths';
import {
  AgendaModuleSettings,
  completeAgendaSettings,
  completeSession,
  completeSessions,
  ExpandedSession,
  FullSession,
  ScheduleChange,
  Session,
  VideoCallRequest,
  ZoomEntity,
  ZoomSignature,
} from './agenda.models';

@Injectable({ providedIn: 'root' })
export class AgendaApiService {
  private readonly http = inject(HttpClient);
  private readonly environment = inject(EnvironmentService);

  getAgendaModule(app: string, moduleId: number): Observable<AgendaModuleSettings> {
    return this.get<AgendaModuleSettings>(app, AgendaApiPaths.module(moduleId)).pipe(
      map(completeAgendaSettings),
    );
  }

  getSessionsForDateRange(app: string, moduleId: number, from: string, to: string): Observable<Session[]> {
    return this.getSessions(app, AgendaApiPaths.sessionsForDateRange(moduleId, from, to));
  }

  getSessionsForSearch(app: string, moduleId: number, term: string): Observable<Session[]> {
    return this.getSessions(app, AgendaApiPaths.sessionsForSearch(moduleId, term));
  }

  getExpandedSession(app: string, moduleId: number, sessionId: number): Observable<ExpandedSession> {
    return this.get(app, AgendaApiPaths.expandedSession(moduleId, sessionId));
  }

  /**
   * The options go to HttpClient as they are, so a caller can make this a background read, as the
   * Zoom reads below do.
   */
  getFullSession(
    app: string,
    moduleId: number,
    sessionId: number,
    options?: ReadOptions,
  ): Observable<FullSession> {
    return this.get<FullSession>(app, AgendaApiPaths.fullSession(moduleId, sessionId), options).pipe(
      map(completeSession),
    );
  }

  /** For those who know a session, but not its agenda. */
  getSession(app: string, sessionId: number): Observable<Pick<Session, 'id' | 'agenda'>> {
    return this.get(app, AgendaApiPaths.session(sessionId));
  }

  addSessionToSchedule(app: string, sessionId: number): Observable<ScheduleChange> {
    return this.post(app, AgendaApiPaths.subscribe(sessionId));
  }

  /** Leaves the waiting list as well. */
  removeSessionFromSchedule(app: string, sessionId: number): Observable<ScheduleChange> {
    return this.post(app, AgendaApiPaths.unsubscribe(sessionId));
  }

  addSessionToWaitingList(app: string, sessionId: number): Observable<ScheduleChange> {
    return this.post(app, AgendaApiPaths.joinWaitingList(sessionId));
  }

  /** The address at which a call is joined. */
  getVideoCallLink({ appUrl, videoCallId, embedded, useV2 }: VideoCallRequest): Observable<string> {
    const { BREAKOUTS_URL } = this.environment;
    // Checked before the post, so a missing setting costs no request and reaches the caller as an
    // error of the observable, not as a throw.
    if (useV2 && !BREAKOUTS_URL) return throwError(() => new Error('BREAKOUTS_URL is not set.'));
    return this.post<{ video_call_link: string }>(appUrl, AgendaApiPaths.videoCallLink(videoCallId)).pipe(
      map(({ video_call_link: link }) => {
        if (useV2) {
          // Reading the token decodes it, so it is encoded again to stay one path segment: a/b
          // becomes a%2Fb. A link that isn't an absolute address makes URL throw, which map passes
          // on as an error.
          const token = new URL(link).searchParams.get('token') ?? '';
          return `${BREAKOUTS_URL}${encodeURIComponent(token)}/setup/authenticate`;
        }
        // Joined with an ampersand, which relies on the link having a query already. With useV2
        // the embedded flag has no effect.
        return embedded ? `${link}&embedded=true` : link;
      }),
    );
  }

  getZoomMeeting(app: string, meetingId: number): Observable<ZoomEntity> {
    return this.get(app, AgendaApiPaths.zoomMeeting(meetingId), inBackground());
  }

  getZoomWebinar(app: string, webinarId: number): Observable<ZoomEntity> {
    return this.get(app, AgendaApiPaths.zoomWebinar(webinarId), inBackground());
  }

  getSignature(app: string, meetingNumber: number, role: number): Observable<ZoomSignature> {
    return this.post(app, AgendaApiPaths.zoomSignature, { meeting_number: meetingNumber, role });
  }

  /**
   * Day and search lists share this step, so both get their sessions completed in the same way.
   */
  private getSessions(app: string, path: string): Observable<Session[]> {
    return this.get<Session[]>(app, path).pipe(map(completeSessions));
  }

  private get<T>(app: string, path: string, options?: ReadOptions): Observable<T> {
    return this.http.get<T>(ApiUrls.fullUrl(app, path), options);
  }

  /**
   * Actions without content still send an empty JSON object as their body.
   */
  private post<T>(app: string, path: string, body: object = {}): Observable<T> {
    return this.http.post<T>(ApiUrls.fullUrl(app, path), body);
  }
}
