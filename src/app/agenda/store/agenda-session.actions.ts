/*
 * Names everything that can happen around a session's page: what the page reports, what the API
 * answers and the steps to a Zoom meeting. The page's actions start effects, which send out the
 * success and failure actions that the reducers store. NgRx derives the creators from the event
 * names, so 'Enter Page' becomes enterPage with the type '[Agenda Session] Enter Page', and
 * renaming an event changes both.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { Document } from '@ui/media/documents-list/documents.models';
import { LiveStream, PlaybackTokens } from '@video/video.models';
import { AgendaModuleSettings, FullSession, ZoomEntity, ZoomSignature } from '../agenda.models';
import { NowNextResponse } from '../now-next/now-next.models';
import { ZoomConfig } from '../session-page/session-zoom/session-zoom.models';

/** The question asked before the page is left, as translation keys. */
export interface LeaveQuestion {
  title: string;
  message: string;
}

/** What a session's page reports. */
export const AgendaSessionActions = createActionGroup({
  source: 'Agenda Session',
  events: {
    'Enter Page': props<{ sessionId: number; moduleId: number }>(),
    'Leave Page': emptyProps(),
    'Open Person': props<{ personId: number }>(),
    'Open Document': props<{ document: Document }>(),
    'Change Tab': props<{ newTab: SessionPanelTab | null }>(),
    /** Null when the stream was taken off the session. */
    'Realtime Live Stream Update': props<{ liveStream: LiveStream | null }>(),
    'Join Meeting': emptyProps(),
    'Join Meeting Success': emptyProps(),
    'Join Meeting Failure': props<{ error: HttpErrorResponse }>(),
    'Join Embedded Meeting': emptyProps(),
    'Join Embedded Meeting Success': props<{ url: string }>(),
    'Join Embedded Meeting Failure': props<{ error: HttpErrorResponse }>(),
    'Join Mingla Room': emptyProps(),
    'Add Confirm Dialog': props<{ config: LeaveQuestion }>(),
    'Fetch Now Next': emptyProps(),
    'Ticket Clicked': emptyProps(),
    'Leave Session': emptyProps(),
  },
});

/**
 * Sent by the session effects. The page's success holds the session and its module together, so
 * neither is stored without the other; it also sets off the opening tab, the playback tokens, the
 * live stream updates and the Zoom steps.
 */
export const AgendaApiActions = createActionGroup({
  source: 'Agenda Api',
  events: {
    'Fetch Session Page Success': props<{ session: FullSession; module: AgendaModuleSettings }>(),
    'Fetch Session Page Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Playback Tokens Success': props<{ playbackTokens: PlaybackTokens }>(),
    /** A translation key or a plain text. */
    'Fetch Playback Tokens Failure': props<{ error: string }>(),
    'Fetch Now Next Success': props<{ response: NowNextResponse }>(),
    'Fetch Now Next Failure': props<{ error: HttpErrorResponse }>(),
  },
});

/**
 * In the ordinary course these follow each other: a meeting or a webinar, its success, the
 * signature's success and at last the configuration. 'Get Signature' asks for a signature alone
 * and relies on a meeting or webinar that is already stored.
 */
export const AgendaSessionZoomActions = createActionGroup({
  source: 'Agenda Session Zoom',
  events: {
    /** After one of the steps below has failed. */
    'Try Again': emptyProps(),
    'Get Meeting': props<{ id: number }>(),
    'Get Meeting Success': props<{ meeting: ZoomEntity }>(),
    'Get Meeting Failure': props<{ error: HttpErrorResponse }>(),
    'Get Webinar': props<{ id: number }>(),
    'Get Webinar Success': props<{ webinar: ZoomEntity }>(),
    'Get Webinar Failure': props<{ error: HttpErrorResponse }>(),
    'Get Signature': emptyProps(),
    'Get Signature Success': props<{ signature_response: ZoomSignature }>(),
    'Get Signature Failure': props<{ error: HttpErrorResponse }>(),
    'Get Zoom Config Success': props<{ config: ZoomConfig }>(),
    'Get Zoom Config Failure': props<{ error: Error }>(),
  },
});
