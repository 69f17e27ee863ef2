/*
 * Builds the paths and queries of the agenda's requests; the service puts the app's address in
 * front. Lists and single sessions of a module start from two shared helpers, and withQuery then
 * adds what to ask for. Actions on a session, video calls and Zoom entities need no module id and
 * have paths of their own.
 */
import { HttpParams } from '@angular/common/http';
import { apiPath } from '@core/rest/api-urls';
import { getRangeQuery, LIST_QUERY } from './session-list-query';

/**
 * The closing slash is needed, as iCal appends its segment directly: for module 7 the result ends
 * in /modules/7/agenda/sessions/ical/.
 */
const sessionsOf = (moduleId: number): string => apiPath`/modules/${moduleId}/agenda/sessions/`;
const sessionOf = (moduleId: number, id: number): string =>
  apiPath`/modules/${moduleId}/agenda/sessions/${id}/`;

/** Parameters in the given order, encoded; lists keep their commas. */
const withQuery = (path: string, fromObject: Record<string, string>): string =>
  `${path}?${new HttpParams({ fromObject })}`;

export const AgendaApiPaths = {
  sessionsForDateRange: (moduleId: number, from: string, to: string): string =>
    withQuery(sessionsOf(moduleId), getRangeQuery(from, to)),
  // The search text comes after the spread, so it would win over a search key in LIST_QUERY.
  sessionsForSearch: (moduleId: number, search: string): string =>
    withQuery(sessionsOf(moduleId), { ...LIST_QUERY, search }),
  expandedSession: (moduleId: number, sessionId: number): string =>
    withQuery(sessionOf(moduleId, sessionId), {
      expand: 'speakers,documents',
      fields: 'id,speakers,documents',
    }),
  fullSession: (moduleId: number, sessionId: number): string =>
    withQuery(sessionOf(moduleId, sessionId), { expand: '~all' }),
  session: (sessionId: number): string => apiPath`/sessions/${sessionId}/`,
  module: (moduleId: number): string => apiPath`/modules/${moduleId}/agenda/`,
  subscribe: (sessionId: number): string => apiPath`/sessions/${sessionId}/subscribe/`,
  unsubscribe: (sessionId: number): string => apiPath`/sessions/${sessionId}/unsubscribe/`,
  joinWaitingList: (sessionId: number): string => apiPath`/sessions/${sessionId}/join-waiting-list/`,
  iCal: (moduleId: number): string => `${sessionsOf(moduleId)}ical/`,
  videoCallLink: (videoCallId: number): string => apiPath`/video-calls/${videoCallId}/join/`,
  zoomMeeting: (meetingId: number): string => apiPath`/zoom/meetings/${meetingId}/`,
  zoomWebinar: (webinarId: number): string => apiPath`/zoom/webinars/${webinarId}/`,
  zoomSignature: '/zoom/signature/',
} as const;
