/*
 * Reads the session page and the Zoom state out of the agenda's feature state. Small factories
 * turn a key into a memoised selector, first for the page's own fields, then for fields of the
 * session in it. Whatever needs more than one field, such as the content check or the choice
 * between meeting and webinar, is combined from those.
 */
import { createSelector } from '@ngrx/store';
import { VideoCallDisplayEnum } from '@core/api-model/session.enums';
import { FullSession } from '../agenda.models';
import { AgendaSessionState } from './agenda-session.reducer';
import { selectAgenda } from './agenda.selectors';

const selectPage = createSelector(selectAgenda, ({ sessionPage }) => sessionPage);
const selectZoom = createSelector(selectAgenda, ({ sessionZoom }) => sessionZoom);

/**
 * Key ties the result to the type of that one field. The selector emits only when its field
 * changes, so switching tabs does not disturb readers of the session.
 */
const select = <Key extends keyof AgendaSessionState>(key: Key) =>
  createSelector(selectPage, (state) => state[key]);

const session = select('session');

/**
 * Undefined while there is no session. A live stream update makes a new session object but keeps
 * its other fields, so the title, for one, is not emitted again.
 */
const ofSession = <Key extends keyof FullSession>(key: Key) =>
  createSelector(session, (record) => record?.[key]);

/**
 * For hasContent a video call counts only if it is displayed as Embedded: a session with a call
 * shown in another way and nothing else yields false.
 */
export const AgendaSessionSelectors = {
  initialising: select('initialising'),
  session,
  module: select('module'),
  confirmNavigation: select('confirmNavigation'),
  currentTab: select('currentTab'),
  tabNotifications: select('tabNotifications'),
  playbackTokens: select('playbackTokens'),
  playbackError: select('playbackError'),
  embeddedVideoCallUrl: select('embeddedVideoCallUrl'),
  hasEmbeddedVideoCallFailed: select('hasEmbeddedVideoCallFailed'),

  title: ofSession('title'),
  locations: ofSession('location'),
  tracks: ofSession('tracks'),
  documents: ofSession('documents'),
  speakers: ofSession('speakers'),
  participantGroups: ofSession('participant_groups'),
  minglaRoomId: ofSession('mingla_room'),
  /** Whether the page shows something to watch or to take part in. */
  hasContent: createSelector(
    session,
    (record) =>
      !!record &&
      !!(
        record.livestream ||
        record.video ||
        record.zoom_meeting ||
        record.zoom_webinar ||
        (record.video_call && record.video_call_display === VideoCallDisplayEnum.Embedded)
      ),
  ),
};

const meeting = createSelector(selectZoom, (state) => state.zoom_meeting);
const webinar = createSelector(selectZoom, (state) => state.zoom_webinar);
/**
 * The meeting wins if both are there; the webinar is taken only when the meeting is null or
 * undefined.
 */
const zoomEntity = createSelector(meeting, webinar, (a, b) => a ?? b);

export const AgendaSessionZoomSelectors = {
  meeting,
  webinar,
  signature: createSelector(selectZoom, (state) => state.zoom_signature),
  config: createSelector(selectZoom, (state) => state.zoom_config),
  hasFailed: createSelector(selectZoom, (state) => !!state.hasFailed),
  zoomEntity,
  zoomEntityId: createSelector(zoomEntity, (entity) => entity?.id),
};
