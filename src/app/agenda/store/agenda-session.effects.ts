/*
 * Carries out what a session's page asks for, from loading it to leaving it. Entering fetches the
 * session with its module, and their arrival sets off the choice of the tab, the playback tokens
 * and the live stream updates. Such an update changes the stored session and leads to the tokens
 * again, so playback follows the stream. The effects read the session from the store at each step,
 * which means the page has to be loaded before the buttons do anything with it. Joining a call,
 * opening people or documents and the schedule button hand over to other services.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  mergeMap,
  Observable,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { VideoCallService } from '@chat/calls/video-call.service';
import { DocumentsService } from '@content/documents/documents.service';
import { MinglaService } from '@content/networking/mingla.service';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { inBackground } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { NavigationHistoryActions } from '@core/routing/navigation-history/store/navigation-history.actions';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { filterNil, isEqual } from '@core/store/stream-operators';
import { injectOpeningTab } from '@engagement/panels/opening-tab';
import { PeopleAnalyticsKeys } from '@people/people.models';
import { LiveStreamRealtimeService } from '@video/live-stream-realtime.service';
import { Playback, PlaybackService } from '@video/playback.service';
import { LiveStream } from '@video/video.models';
import { AgendaApiService } from '../agenda-api.service';
import { AgendaAnalyticsKeys, FullSession } from '../agenda.models';
import { ScheduleButtonService } from '../schedule-button.service';
import { chooseMedia } from '../session-page/session-video/session-video-status';
import { AgendaSessionFacadeService } from './agenda-session-facade.service';
import { AgendaApiActions, AgendaSessionActions } from './agenda-session.actions';
import { sessionVisitEnds } from './session-visit-ends';

@Injectable()
export class AgendaSessionEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(AgendaApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly calls = inject(VideoCallService);
  private readonly documents = inject(DocumentsService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly getOpeningTab = injectOpeningTab();
  private readonly history = inject(NavigationHistoryService);
  private readonly liveStreamRealtime = inject(LiveStreamRealtimeService);
  private readonly networking = inject(MinglaService);
  private readonly playback = inject(PlaybackService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly scheduleButton = inject(ScheduleButtonService);
  private readonly toasts = inject(ToastService);

  /**
   * Ends the requests and subscriptions that belong to the session on screen, above all the
   * realtime one, which wouldn't end by itself.
   */
  private readonly endOfVisit$ = this.actions$.pipe(sessionVisitEnds);

  /**
   * Both requests run at the same time and the page needs both: forkJoin emits once the two have
   * completed, and an error in either fails the whole. Its keys match the properties of the
   * success action, so the result is passed on as it is.
   */
  readonly fetchPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.enterPage),
      switchMap(({ sessionId, moduleId }) =>
        this.request(
          (appName) =>
            forkJoin({
              session: this.api.getFullSession(appName, moduleId, sessionId),
              module: this.api.getAgendaModule(appName, moduleId),
            }),
          (page) => AgendaApiActions.fetchSessionPageSuccess(page),
          AgendaApiActions.fetchSessionPageFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * Counts the view on entering, whether or not the session can be loaded afterwards. The stream
   * still carries enterPage, which would start the page again and again if it were dispatched.
   */
  readonly reportView$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaSessionActions.enterPage),
        tap(({ sessionId }) =>
          this.analytics.emit(this.analyticsOptions.viewPage(AgendaAnalyticsKeys.sessionPage, sessionId)),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Each tab that the stream yields becomes a changeTab, until the visit ends.
   */
  readonly chooseTab$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess),
      switchMap(({ session }) =>
        this.getOpeningTab(session).pipe(
          map((newTab) => AgendaSessionActions.changeTab({ newTab })),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /** Visitors can't watch: their requests would be refused, and a refusal closes the page. */
  readonly fetchPlaybackTokens$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess, AgendaSessionActions.realtimeLiveStreamUpdate),
      // Nobody waits for the tokens of what has been replaced meanwhile.
      switchMap(() =>
        this.isSignedIn ? this.getPlayback().pipe(map(toAction), takeUntil(this.endOfVisit$)) : EMPTY,
      ),
    ),
  );

  /**
   * Changes arrive for live streams of other sessions too, so they are filtered by the session's
   * id. 'missed' carries no record and passes the filter, because this session may have been
   * affected; the session is then read afresh. The switchMap lets newer news replace such a
   * reading while it is under way.
   */
  readonly followLiveStream$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaApiActions.fetchSessionPageSuccess),
      switchMap(({ session }) =>
        this.realtime.getChanges<LiveStream>('livestream').pipe(
          filter((news) => news === 'missed' || news.record.agenda_session?.id === session.id),
          switchMap((news) =>
            news === 'missed' ? this.readLiveStream(session) : this.showLiveStream(news.change, news.record),
          ),
          takeUntil(this.endOfVisit$),
        ),
      ),
    ),
  );

  /**
   * The click is reported before the navigation is sent out.
   */
  readonly openPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.openPerson),
      tap(({ personId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem(PeopleAnalyticsKeys.peopleListItem, personId)),
      ),
      map(({ personId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] })),
    ),
  );

  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaSessionActions.openDocument),
        tap(({ document }) => this.documents.openDocument(document.id, document.link)),
      ),
    { dispatch: false },
  );

  /** One tab, however often the button is pressed. Browsers open it only within the press. */
  readonly joinMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.joinMeeting),
      map(() => this.session?.video_call),
      filterNil(),
      exhaustMap((videoCallId) => {
        // The tab has no address yet. The two mappers below decide what becomes of it: it gets the
        // link, or it is closed.
        this.calls.openNewTab();
        // Not bound to the end of the visit, unlike the embedded call: leaving the page must not
        // strand the open tab without its link.
        return this.request(
          (appUrl) => this.api.getVideoCallLink({ appUrl, videoCallId }),
          (link) => {
            this.calls.setUrl(link);
            return AgendaSessionActions.joinMeetingSuccess();
          },
          ({ error }) => {
            // Otherwise an empty tab would stay behind, in front of the toast that explains the
            // failure.
            this.calls.closeWindow();
            this.toasts.failure(error, 'VIDEO_CALL_FAILED');
            return AgendaSessionActions.joinMeetingFailure({ error });
          },
        );
      }),
    ),
  );

  /**
   * Takes the session's own call or, failing that, the one of its breakout room, and does nothing
   * if there is neither. The link goes into the state to be shown within the page, so no tab is
   * opened. Asking again replaces the request before it, and leaving the page drops it.
   */
  readonly joinEmbeddedMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.joinEmbeddedMeeting),
      map(() => this.session),
      map((session) => ({
        videoCallId: session?.video_call || session?.breakout_room?.video_call.meeting_id,
        useV2: !!session?.breakout_room,
      })),
      filter(({ videoCallId }) => !!videoCallId),
      switchMap(({ videoCallId, useV2 }) =>
        this.request(
          (appUrl) => this.api.getVideoCallLink({ appUrl, videoCallId: videoCallId!, embedded: true, useV2 }),
          (url) => AgendaSessionActions.joinEmbeddedMeetingSuccess({ url }),
          AgendaSessionActions.joinEmbeddedMeetingFailure,
        ).pipe(takeUntil(this.endOfVisit$)),
      ),
    ),
  );

  /**
   * Sessions without a room are passed over. The room id isn't an action, hence no dispatch.
   */
  readonly joinNetworkingRoom$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AgendaSessionActions.joinMinglaRoom),
        map(() => this.session?.mingla_room),
        filterNil(),
        tap((roomId) => this.networking.generateLinkAndOpenRoom(roomId)),
      ),
    { dispatch: false },
  );

  /**
   * Whether there is a way back is decided at the moment of leaving. The other way needs the
   * module from the store, so it relies on the page having been loaded.
   */
  readonly leaveSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.leaveSession),
      map(() =>
        currentValue(this.history.canGoBack())
          ? NavigationHistoryActions.back()
          : // A link has led here; home may be this very agenda.
            AppRoutingActions.goToAppModule({
              urlSegments: [currentValue(this.facade.getSessionModule())!.module, ModuleTypePath.agenda],
            }),
      ),
    ),
  );

  /**
   * The action has no payload, so the session comes from the store, and nothing happens before it
   * is loaded. Here asksFirst is true, unlike in the agenda's list.
   */
  readonly toggleSchedule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AgendaSessionActions.ticketClicked),
      map(() => this.session),
      filterNil(),
      mergeMap((session) =>
        this.scheduleButton.press(session, currentValue(this.facade.getSessionModule()), { asksFirst: true }),
      ),
    ),
  );

  /**
   * Read anew at each access. A session kept from an earlier step would miss the live stream
   * changes stored since.
   */
  private get session(): FullSession | undefined {
    return currentValue(this.facade.getSessionSession());
  }

  private get isSignedIn(): boolean {
    return currentValue(this.authentication.isAuthenticated());
  }

  /**
   * Decides which tokens are needed, if any; EMPTY means that no action follows and the state
   * stays as it is. The session may be asserted because both actions that lead here come after it
   * has been stored.
   */
  private getPlayback(): Observable<Playback> {
    const { video, livestream } = chooseMedia(this.session!);
    if (video) {
      // Live stream updates lead here as well. Tokens in the store mean that the video has been
      // opened, and new ones would disturb it for a change that doesn't concern it.
      const isOpen = !!currentValue(this.facade.getSessionPlaybackTokens());
      return isOpen ? EMPTY : this.playback.ofVideo(video.id);
    }
    // A stream that has its own stream_url needs no tokens, so only a stream without one leads to
    // a request. With neither video nor stream there is nothing to fetch.
    return livestream && !livestream.stream_url ? this.playback.ofLiveStream(livestream.id) : EMPTY;
  }

  /**
   * Catches up after missed changes by comparing the session on the server with the stored one. It
   * runs in the background and keeps retrying, and a final failure yields no action, so the page
   * stays as it was.
   */
  private readLiveStream({ agenda, id }: FullSession): Observable<Action> {
    return this.request(
      (appName) => this.api.getFullSession(appName, agenda, id, inBackground()).pipe(retryUntilAnswered()),
      ({ livestream }) => {
        // It plays on, undisturbed by new tokens.
        if (isEqual(livestream, this.session?.livestream)) return [];
        // What exactly was missed is unknown, so a stream that is there counts as updated, and one
        // that is gone is reported as null.
        return livestream
          ? this.showLiveStream(RealtimeChangeKind.Update, livestream)
          : AgendaSessionActions.realtimeLiveStreamUpdate({ liveStream: null });
      },
      () => [],
    );
  }

  /**
   * Tells the realtime service of the change and gives the actions that bring the page up to date,
   * or an empty list if the change doesn't affect it.
   */
  private showLiveStream(change: RealtimeChangeKind, stream: LiveStream): Action[] {
    const known = this.session?.livestream;
    // Has to come before the actions are sent out, while the stored session still holds the former
    // stream for comparison. The service also hears of removals that are ignored below.
    this.liveStreamRealtime.realTimeUpdate(change, stream, known);
    // A created or updated stream is shown even if its id differs from the known one, as it then
    // takes that one's place.
    if (change !== RealtimeChangeKind.Delete)
      return [AgendaSessionActions.realtimeLiveStreamUpdate({ liveStream: stream })];
    // Only the removal of the shown stream counts. If 7 is shown, removing 7 clears it, while a
    // late removal of 5, which 7 has replaced, changes nothing.
    return stream.id === known?.id
      ? [AgendaSessionActions.realtimeLiveStreamUpdate({ liveStream: null })]
      : [];
  }
}

/**
 * The tokens decide: the error is passed on only when there are none. Though defined below the
 * class, it is there in time, as it is first read when the effect runs.
 */
const toAction = ({ tokens, error }: Playback): Action =>
  tokens
    ? AgendaApiActions.fetchPlaybackTokensSuccess({ playbackTokens: tokens })
    : AgendaApiActions.fetchPlaybackTokensFailure({ error });
