/*
 * Gives components and effects one way to the state of the open session, its Zoom meeting
 * included, without knowing the selectors. Each getter passes on a store selection, which emits
 * the present value on subscribing and afterwards only when it changes. The effects rely on the
 * first of these when they read a getter through currentValue. Changes go the other way, as
 * actions through dispatch.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { Document } from '@ui/media/documents-list/documents.models';
import { PlaybackTokens } from '@video/video.models';
import {
  AgendaModuleSettings,
  FullSession,
  SessionLocation,
  SessionPerson,
  Track,
  ZoomEntity,
} from '../agenda.models';
import { ZoomConfig } from '../session-page/session-zoom/session-zoom.models';
import { LeaveQuestion } from './agenda-session.actions';
import { AgendaSessionSelectors, AgendaSessionZoomSelectors } from './agenda-session.selectors';

/** The session on screen. */
@Injectable({ providedIn: 'root' })
export class AgendaSessionFacadeService {
  private readonly store = inject(Store);

  getSessionInitialising(): Observable<boolean | undefined> {
    return this.store.select(AgendaSessionSelectors.initialising);
  }

  /**
   * The session effects read this again at each step, as live stream updates can change the
   * session during a visit.
   */
  getSessionSession(): Observable<FullSession | undefined> {
    return this.store.select(AgendaSessionSelectors.session);
  }

  /**
   * Leaving a session that was opened by a link uses this to find the way to its agenda, and the
   * schedule button needs it as well.
   */
  getSessionModule(): Observable<AgendaModuleSettings | undefined> {
    return this.store.select(AgendaSessionSelectors.module);
  }

  getConfirmNavigationConfig(): Observable<LeaveQuestion | undefined> {
    return this.store.select(AgendaSessionSelectors.confirmNavigation);
  }

  getSessionLocations(): Observable<SessionLocation[] | undefined> {
    return this.store.select(AgendaSessionSelectors.locations);
  }

  getSessionTracks(): Observable<Track[] | undefined> {
    return this.store.select(AgendaSessionSelectors.tracks);
  }

  getSessionDocuments(): Observable<Document[] | undefined> {
    return this.store.select(AgendaSessionSelectors.documents);
  }

  getSessionSpeakers(): Observable<SessionPerson[] | undefined> {
    return this.store.select(AgendaSessionSelectors.speakers);
  }

  getSessionParticipantGroups(): Observable<FullSession['participant_groups'] | undefined> {
    return this.store.select(AgendaSessionSelectors.participantGroups);
  }

  /**
   * Tokens found here keep the session effects from asking for a video's tokens a second time.
   */
  getSessionPlaybackTokens(): Observable<PlaybackTokens | undefined> {
    return this.store.select(AgendaSessionSelectors.playbackTokens);
  }

  getSessionPlaybackError(): Observable<string | undefined> {
    return this.store.select(AgendaSessionSelectors.playbackError);
  }

  /**
   * Null is a value of its own here, as changeTab can carry it.
   */
  getSessionCurrentTab(): Observable<SessionPanelTab | null | undefined> {
    return this.store.select(AgendaSessionSelectors.currentTab);
  }

  getSessionHasContent(): Observable<boolean> {
    return this.store.select(AgendaSessionSelectors.hasContent);
  }

  getTabNotifications(): Observable<SessionPanelTab[] | undefined> {
    return this.store.select(AgendaSessionSelectors.tabNotifications);
  }

  getSessionEmbeddedVideoCallUrl(): Observable<string | undefined> {
    return this.store.select(AgendaSessionSelectors.embeddedVideoCallUrl);
  }

  hasSessionEmbeddedVideoCallFailed(): Observable<boolean | undefined> {
    return this.store.select(AgendaSessionSelectors.hasEmbeddedVideoCallFailed);
  }

  getSessionMinglaRoomId(): Observable<number | null | undefined> {
    return this.store.select(AgendaSessionSelectors.minglaRoomId);
  }

  getZoomConfig(): Observable<ZoomConfig | undefined> {
    return this.store.select(AgendaSessionZoomSelectors.config);
  }

  hasZoomFailed(): Observable<boolean> {
    return this.store.select(AgendaSessionZoomSelectors.hasFailed);
  }

  /**
   * Read after the meeting or webinar has been stored; as long as it is undefined, no signature is
   * requested.
   */
  getZoomEntityId(): Observable<number | undefined> {
    return this.store.select(AgendaSessionZoomSelectors.zoomEntityId);
  }

  /**
   * Supplies the number, passcode and keys from which the effects build the Zoom configuration.
   */
  getZoomEntity(): Observable<ZoomEntity | undefined> {
    return this.store.select(AgendaSessionZoomSelectors.zoomEntity);
  }

  /**
   * Reducers have run by the time this returns in the ordinary case, while requests started by
   * effects answer later.
   */
  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
