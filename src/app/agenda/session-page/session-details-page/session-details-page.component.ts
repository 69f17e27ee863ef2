/*
 * Holds one session page together: it tells the store which session the route asks for, reads
 * everything about it back as signals, and derives from them what the layout shows. Control runs
 * in a circle, from a handler through an action to the store and back into the signals. Entering
 * is dispatched for each set of route parameters, leaving once when the page is destroyed. Before
 * that, the route's guard may ask canDeactivate, which can hold the person back with a question.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { defaultIfEmpty, map, Observable, of, switchMap, take } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { VideoCallDisplayEnum } from '@core/api-model/session.enums';
import { DialogService } from '@core/dialogs/dialog.service';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { DeactivatablePage } from '@core/routing/guards/can-deactivate.guard';
import { PageTabService } from '@core/routing/page-tab.service';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { SessionContentModule } from '@engagement/panels/content/session-content.module';
import {
  EngagementTabsComponent,
  PanelOwner,
} from '@engagement/panels/engagement-tabs/engagement-tabs.component';
import { SessionPanelBasePaths, SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { injectPageArrangement } from '@ui/frame/page-arrangement';
import { PageComponent } from '@ui/frame/page/page.component';
import { AgendaSessionFacadeService } from '../../store/agenda-session-facade.service';
import { AgendaSessionActions, AgendaSessionZoomActions } from '../../store/agenda-session.actions';
import { AgendaSharedFacadeService } from '../../store/agenda-shared-facade.service';
import { AgendaSessionService } from '../agenda-session.service';
import { AgendaSessionContentComponent } from '../session-content/agenda-session-content.component';
import { SessionCoverComponent } from '../session-cover/session-cover.component';
import { AgendaSessionEmbeddedVideoCallComponent } from '../session-embedded-video-call/agenda-session-embedded-video-call.component';
import { SessionNotAuthenticatedComponent } from '../session-not-authenticated/session-not-authenticated.component';
import { SessionScheduleButtonComponent } from '../session-schedule-button/session-schedule-button.component';
import { AgendaSessionVideoComponent } from '../session-video/agenda-session-video.component';
import { chooseMedia } from '../session-video/session-video-status';
import { SessionZoomComponent } from '../session-zoom/session-zoom.component';

/**
 * One session. Its content has one place in the document, whatever the layout: a player or a call that was moved to
 * another one would start again.
 */
@Component({
  selector: 'ov-session-details-page',
  imports: [
    AgendaSessionContentComponent,
    AgendaSessionEmbeddedVideoCallComponent,
    AgendaSessionVideoComponent,
    EngagementTabsComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NgTemplateOutlet,
    PageComponent,
    SessionContentModule,
    SessionCoverComponent,
    SessionNotAuthenticatedComponent,
    SessionScheduleButtonComponent,
    SessionZoomComponent,
  ],
  templateUrl: './session-details-page.component.html',
  styleUrl: './session-details-page.component.scss',
})
export class SessionDetailsPageComponent implements DeactivatablePage, OnDestroy {
  private readonly arrangement = injectPageArrangement();
  private readonly dialogs = inject(DialogService);
  private readonly facade = inject(AgendaSessionFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly pageTab = inject(PageTabService);
  private readonly schedule = inject(AgendaSharedFacadeService);
  private readonly sessionService = inject(AgendaSessionService);
  private readonly timezones = inject(SelectedTimezoneService);

  /**
   * The signals made from the store here have no initial value: they may be undefined at first,
   * which is why the values derived from them allow for a missing session.
   */
  protected readonly initialising = toSignal(this.facade.getSessionInitialising());
  protected readonly session = toSignal(this.facade.getSessionSession());
  protected readonly hasContent = toSignal(this.facade.getSessionHasContent());
  protected readonly currentTab = toSignal(this.facade.getSessionCurrentTab());
  protected readonly tabNotifications = toSignal(this.facade.getTabNotifications());
  protected readonly playbackTokens = toSignal(this.facade.getSessionPlaybackTokens());
  protected readonly playbackError = toSignal(this.facade.getSessionPlaybackError());
  protected readonly zoomConfig = toSignal(this.facade.getZoomConfig());
  protected readonly hasZoomFailed = toSignal(this.facade.hasZoomFailed());
  /**
   * As long as there is no session, id 0 is looked up instead; the two checks of agenda and
   * waiting list below do the same.
   */
  protected readonly togglingInProgress = computed(() =>
    this.schedule.changingSessions().includes(this.session()?.id ?? 0),
  );
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly timezone = this.timezones.chosenTimezone;
  protected readonly isLarge = this.arrangement.isLarge;

  /**
   * Starts as an empty list, so that the check below can call includes before the store has
   * delivered anything.
   */
  private readonly personalAgenda = toSignal(this.schedule.getPersonalAgenda(), { initialValue: [] });
  private readonly personalWaitingList = toSignal(this.schedule.getPersonalWaitingList(), {
    initialValue: [],
  });
  protected readonly inPersonalAgenda = computed(() =>
    this.personalAgenda().includes(this.session()?.id ?? 0),
  );
  protected readonly inWaitingList = computed(() =>
    this.personalWaitingList().includes(this.session()?.id ?? 0),
  );

  /**
   * False until both the session and the person are known, and so false for somebody who isn't
   * logged in.
   */
  protected readonly mayWatch = computed(() =>
    this.sessionService.attendingInPersonVisibility(this.session(), this.person()),
  );

  /**
   * Goes by the media that chooseMedia picks, not by the session's live stream as such: where it
   * picks no live stream, there is no address, even if the session has one.
   */
  protected readonly streamUrl = computed(() => {
    const session = this.session();
    return session && chooseMedia(session).livestream?.stream_url;
  });

  /** A phone that lies on its side has room for the content alone. */
  protected readonly isMobileLandscape = this.arrangement.isMobileLandscape;
  /**
   * On a phone held upright, the chat tab hides the content. Turned on its side, the same phone
   * shows it again, and so does a large layout. With no tab chosen yet the content stays visible.
   */
  protected readonly isContentHidden = computed(
    () =>
      !this.isLarge() &&
      !this.isMobileLandscape() &&
      !!this.currentTab() &&
      this.currentTab() !== SessionPanelTab.Content,
  );
  /**
   * A breakout room is enough by itself, whatever the display setting says. A video call counts
   * only with the embedded display; one for a new tab gives false here and gets its button in the
   * content component.
   */
  protected readonly hasEmbeddedCall = computed(() => {
    const session = this.session();
    const isEmbedded = session?.video_call_display === VideoCallDisplayEnum.Embedded;
    return !!session?.breakout_room || (isEmbedded && !!session.video_call);
  });

  /**
   * Either kind of call makes the page filled, which in turn keeps an upright phone from scrolling
   * title and content as one.
   */
  protected readonly isFilled = computed(() => !!this.zoomConfig() || this.hasEmbeddedCall());
  /** Title and content scroll as one, unless a call takes all the room that the title leaves. */
  protected readonly isFlowing = computed(
    () => this.isMobileLandscape() || (!this.isLarge() && !this.isContentHidden() && !this.isFilled()),
  );

  /**
   * The whole session is spread first, so that the three fields after it win over any of the same
   * name. Each new session record gives a new object, and without a session there is no owner at
   * all.
   */
  protected readonly panelOwner = computed((): PanelOwner | undefined => {
    const session = this.session();
    if (!session) return undefined;
    return {
      ...session,
      contentType: 'session',
      baseUrl: SessionPanelBasePaths.agendaSession(session.agenda, session.id),
      highlightedPeopleIds: session.speakers.map(({ id }) => id),
    };
  });

  constructor() {
    // A subscription and not a single look at the parameters, because the router by default keeps
    // this component when only they change. Going from session 5 straight to session 6 then
    // dispatches enterPage again, without a leavePage in between. The subscription ends with the
    // component.
    inject(ActivatedRoute)
      .params.pipe(takeUntilDestroyed())
      .subscribe((params) =>
        this.facade.dispatch(
          AgendaSessionActions.enterPage({
            sessionId: readRouteId(params, 'sessionId'),
            moduleId: readRouteId(params, RouteParam.moduleId),
          }),
        ),
      );
  }

  /**
   * Runs only when the component goes away, not on a change from one session to another that keeps
   * it.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(AgendaSessionActions.leavePage());
  }

  /** Nobody hangs up by mistake. */
  canDeactivate(): Observable<boolean> {
    // Only the question that stands at this moment counts: without take(1), a later change in the
    // store could open another dialog. With no question the answer is true at once. A dialog that
    // closes without giving an answer completes empty, which counts as a no, so the person stays
    // on the page.
    return this.facade.getConfirmNavigationConfig().pipe(
      take(1),
      switchMap((question) =>
        question ? this.dialogs.showConfirm(question).pipe(defaultIfEmpty(false)) : of(true),
      ),
      map(Boolean),
    );
  }

  /**
   * Only reports the press. Whether the button is busy comes back through togglingInProgress, and
   * the result through the two membership checks.
   */
  protected toggleSchedule(): void {
    this.facade.dispatch(AgendaSessionActions.ticketClicked());
  }

  protected joinZoom(): void {
    this.facade.dispatch(AgendaSessionZoomActions.tryAgain());
  }

  /**
   * The tab goes to two places: the page tab service and the store. The page itself reads
   * currentTab from the store, so without the dispatch nothing on screen would change.
   */
  protected showTab(newTab: SessionPanelTab): void {
    this.pageTab.write(newTab);
    this.facade.dispatch(AgendaSessionActions.changeTab({ newTab }));
  }

  protected logIn(): void {
    this.loginPrompt.navigateToLoginWithRedirect();
  }
}
