import { HttpParams } from '@angular/common/http';
import { apiPath } from '@core/rest/api-urls';
import { Session } from './agenda.models';

const LIST_FIELDS = [
  'capacity',
  'end',
  'hide_end_time',
  'hide_start_time',
  'id',
  'list_row_bk_colour',
  'list_row_text_colour',
  'remaining_places',
  'start',
  'tile_image',
  'title',
  'location',
  'location_name',
  'tracks',
  'subtitle',
  'chat_enabled',
  'livestream',
  'video',
  'qanda',
  'livepoll',
  'can_favourite',
  'agenda',
  'show_attendees',
  'add_to_schedule_text',
  'remove_from_schedule_text',
  'schedule_icon',
] satisfies (keyof Session)[];

const list = { expand: 'tracks,location', fields: LIST_FIELDS.join() };
const sessionsOf = (moduleId: number): string => apiPath`/modules/${moduleId}/agenda/sessions/`;
const sessionOf = (moduleId: number, id: number): string =>
  apiPath`/modules/${moduleId}/agenda/sessions/${id}/`;

/** Parameters in the given order, encoded; lists keep their commas. */
const withQuery = (path: string, fromObject: Record<string, string>): string =>
  `${path}?${new HttpParams({ fromObject })}`;

export const AgendaApiPaths = {
  sessionsForDateRange: (moduleId: number, from: string, to: string): string =>
    withQuery(sessionsOf(moduleId), {
      expand: list.expand,
      start__gte: from,
      start__lt: to,
      fields: list.fields,
    }),
  sessionsForSearch: (moduleId: number, search: string): string =>
    withQuery(sessionsOf(moduleId), { ...list, search }),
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
