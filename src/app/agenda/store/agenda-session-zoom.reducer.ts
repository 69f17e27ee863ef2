/*
 * Collects the results of the steps to a Zoom meeting, which the Zoom effects read back for the
 * step that follows. Entering or leaving a session's page empties it, so the passcode and
 * signature of one session don't reach the next. Any failed step sets the same flag, and trying
 * again clears it but keeps what was already fetched.
 */
import { createReducer, on } from '@ngrx/store';
import { ZoomEntity, ZoomSignature } from '../agenda.models';
import { ZoomConfig } from '../session-page/session-zoom/session-zoom.models';
import { AgendaSessionActions, AgendaSessionZoomActions } from './agenda-session.actions';

/** The Zoom meeting or webinar of the session on screen. */
export interface AgendaSessionZoomState {
  /**
   * A session brings either this or the webinar, since the effects ask for only one of them.
   */
  zoom_meeting?: ZoomEntity;
  zoom_webinar?: ZoomEntity;
  zoom_signature?: ZoomSignature;
  /**
   * Arrives last, after the meeting and its signature.
   */
  zoom_config?: ZoomConfig;
  /** One of the steps to the meeting. */
  hasFailed?: boolean;
}

export const agendaSessionZoomReducer = createReducer<AgendaSessionZoomState>(
  {},
  on(AgendaSessionActions.enterPage, AgendaSessionActions.leavePage, (): AgendaSessionZoomState => ({})),
  on(AgendaSessionZoomActions.tryAgain, (state): AgendaSessionZoomState => ({ ...state, hasFailed: false })),
  on(
    AgendaSessionZoomActions.getMeetingFailure,
    AgendaSessionZoomActions.getWebinarFailure,
    AgendaSessionZoomActions.getSignatureFailure,
    AgendaSessionZoomActions.getZoomConfigFailure,
    (state): AgendaSessionZoomState => ({ ...state, hasFailed: true }),
  ),
  on(AgendaSessionZoomActions.getMeetingSuccess, (state, { meeting }): AgendaSessionZoomState => ({
    ...state,
    zoom_meeting: meeting,
  })),
  on(AgendaSessionZoomActions.getWebinarSuccess, (state, { webinar }): AgendaSessionZoomState => ({
    ...state,
    zoom_webinar: webinar,
  })),
  on(
    AgendaSessionZoomActions.getSignatureSuccess,
    (state, { signature_response }): AgendaSessionZoomState => ({
      ...state,
      zoom_signature: signature_response,
    }),
  ),
  on(AgendaSessionZoomActions.getZoomConfigSuccess, (state, { config }): AgendaSessionZoomState => ({
    ...state,
    zoom_config: config,
  })),
);
