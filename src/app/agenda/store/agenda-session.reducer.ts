/*
 * Keeps the state of the session page in one object that starts out empty. Entering the page
 * replaces that object and leaving empties it, while a successful fetch adds the session and its
 * module to what is there. The other handlers patch single keys: the tabs, the question asked on
 * leaving, the embedded call and the playback tokens. Two of them, for live stream updates and for
 * freed places, first look at the stored session and return the state untouched if there is
 * nothing to change in it.
 */
import { createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { LiveStreamStatus, PlaybackTokens } from '@video/video.models';
import { AgendaModuleSettings, FullSession } from '../agenda.models';
import { chooseMedia } from '../session-page/session-video/session-video-status';
import { AgendaActions } from './agenda.actions';
import { AgendaApiActions, AgendaSessionActions, LeaveQuestion } from './agenda-session.actions';

/** The session on screen; empty while there is none. */
export interface AgendaSessionState {
  /**
   * True from entering the page until the session has been fetched; absent while no page is open.
   */
  initialising?: boolean;
  session?: FullSession;
  module?: AgendaModuleSettings;
  /** Null where no tab applies. */
  currentTab?: SessionPanelTab | null;
  /** Tabs with something unread. */
  tabNotifications?: SessionPanelTab[];
  /**
   * A failed fetch sets only playbackError and leaves these as they are; a successful one replaces
   * them and clears the error.
   */
  playbackTokens?: PlaybackTokens;
  playbackError?: string;
  confirmNavigation?: LeaveQuestion;
  embeddedVideoCallUrl?: string;
  /**
   * Undefined before the first attempt to join, false from the start of each attempt, true once
   * one has failed.
   */
  hasEmbeddedVideoCallFailed?: boolean;
}

/**
 * The return type written on each handler makes the compiler refuse keys that AgendaSessionState
 * lacks, which an inferred type would let through. enterPage spreads no old state, so tokens, tabs
 * and call address of the session before cannot leak into the next.
 */
export const agendaSessionReducer = createReducer<AgendaSessionState>(
  {},
  // The page may stay for another session, of which nothing is known yet.
  on(AgendaSessionActions.enterPage, (): AgendaSessionState => ({ initialising: true })),
  on(AgendaSessionActions.leavePage, (): AgendaSessionState => ({})),

  on(AgendaApiActions.fetchSessionPageSuccess, (state, { session, module }): AgendaSessionState => ({
    ...state,
    initialising: false,
    session,
    module,
    tabNotifications: [],
  })),
  on(AgendaSessionActions.changeTab, (state, { newTab }): AgendaSessionState => ({
    ...state,
    currentTab: newTab,
    tabNotifications: state.tabNotifications?.filter((tab) => tab !== newTab),
  })),
  on(AgendaSessionActions.addConfirmDialog, (state, { config }): AgendaSessionState => ({
    ...state,
    confirmNavigation: config,
  })),
  // Nobody can stay in a call that was another's.
  on(AppCoreActions.personChanged, (state): AgendaSessionState => ({
    ...state,
    confirmNavigation: undefined,
  })),
  on(AgendaSessionActions.joinEmbeddedMeeting, (state): AgendaSessionState => ({
    ...state,
    hasEmbeddedVideoCallFailed: false,
  })),
  on(AgendaSessionActions.joinEmbeddedMeetingFailure, (state): AgendaSessionState => ({
    ...state,
    hasEmbeddedVideoCallFailed: true,
  })),
  on(AgendaSessionActions.joinEmbeddedMeetingSuccess, (state, { url }): AgendaSessionState => ({
    ...state,
    embeddedVideoCallUrl: url,
  })),

  on(AgendaSessionActions.realtimeLiveStreamUpdate, (state, { liveStream }): AgendaSessionState => {
    // An update can come in before the session is fetched or after the page was left. Returning
    // the same object then notifies no selector.
    if (!state.session) return state;
    const session = { ...state.session, livestream: liveStream };
    // The same function judges the record before and after the update, so what counts is what the
    // page would play, not whether the live stream record differs.
    const [former, present] = [chooseMedia(state.session), chooseMedia(session)];
    // A missing medium compares as undefined. Going from live stream 5 to video 7 differs in both
    // ids; live stream 5 with merely another status is the same.
    const isSame = former.video?.id === present.video?.id && former.livestream?.id === present.livestream?.id;
    const { livestream } = former;
    // Read from the record before the update, so the update that ends the waiting still counts as
    // awaited, even though its ids are the same.
    const wasAwaited = livestream?.status === LiveStreamStatus.Idle && !livestream.complete;
    // Spreading false adds no keys, so the tokens survive an update that changes nothing for the
    // player.
    return {
      ...state,
      session,
      // They open something else, or may have expired while it was waited for.
      ...((!isSame || wasAwaited) && { playbackTokens: undefined, playbackError: undefined }),
    };
  }),
  on(AgendaApiActions.fetchPlaybackTokensSuccess, (state, { playbackTokens }): AgendaSessionState => ({
    ...state,
    playbackTokens,
    playbackError: undefined,
  })),
  on(AgendaApiActions.fetchPlaybackTokensFailure, (state, { error }): AgendaSessionState => ({
    ...state,
    playbackError: error,
  })),

  // Whoever gives up their place in a full session can have it back.
  on(
    AgendaActions.removeFromScheduleSuccess,
    AgendaActions.removeFromWaitingListSuccess,
    (state, { sessionId, remainingPlaces }): AgendaSessionState =>
      sessionId === state.session?.id
        ? { ...state, session: { ...state.session, remaining_places: remainingPlaces } }
        : state,
  ),
);
