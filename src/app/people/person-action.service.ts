/*
 * Answers whether the signed-in user may chat with, call, meet or swap business cards with
 * somebody, and opens chats, calls and meeting bookings. The four questions draw on the same
 * circumstances (the user, the app's settings and the right to meet attendees) and go through
 * `check`, which adds the conditions that they share. The answers are streams and follow later
 * changes of the circumstances. The methods that act don't ask the questions again, so callers
 * should offer them only where the answer is true.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, map, Observable } from 'rxjs';
import { VideoCallService } from '@chat/calls/video-call.service';
import { ChatActions } from '@chat/store/chat.actions';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ExperimentalMode } from '@core/services/experimental-mode';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppSettings } from '@core/store/app-settings.models';
import { GlobalSettingsFacadeService } from '@core/store/global-settings-facade.service';
import { ImageViewerService } from '@ui/media/image-viewer.service';
import { Contact } from './people.models';
import { PeopleDetailActions } from './store/people-detail.actions';

/**
 * What a rule can rely on: `check` calls it only once there is a user, so `me` needs no test.
 */
interface Circumstances {
  me: AuthenticatedPerson;
  /**
   * While undefined, chat, calls and meetings are refused; business cards don't depend on it.
   */
  settings: AppSettings | undefined;
  canMeetAttendees: boolean;
}

/** What the signed-in user may do with another person, and how it is done. */
@Injectable({ providedIn: 'root' })
export class PersonActionService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly calls = inject(VideoCallService);
  private readonly globalSettings = inject(GlobalSettingsFacadeService);
  private readonly imageViewer = inject(ImageViewerService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly store = inject(Store);

  /**
   * Emits nothing until all three sources have emitted, so a check is silent at first rather than
   * false. Callers that need a value at once have to supply it themselves.
   */
  private readonly circumstances$ = combineLatest([
    this.authentication.getAuthenticatedPerson(),
    this.appCore.getAppSettings(),
    this.globalSettings.getCanCreateDelegateMeetings(),
  ]);

  /**
   * Takes the app and both people: one of them with chat switched off is enough for false.
   */
  canChat(person: Contact): Observable<boolean> {
    return this.check(
      person,
      ({ me, settings }) => me.chat_enabled && settings?.can_chat && person.chat_enabled,
    );
  }

  /** Whoever doesn't take calls may still make them. */
  canVideoCall(person: Contact | undefined): Observable<boolean> {
    return this.check(
      person,
      ({ settings }) => settings?.enable_delegate_video_calls && person?.accepts_video_calls,
    );
  }

  /**
   * The user must be allowed to book, but the other person's permission counts only in the
   * experimental mode: with `meeting_booking_allowed` false for them, the answer is true outside
   * that mode and false in it. The mode is read when the circumstances emit, so switching it
   * doesn't by itself bring a new answer.
   */
  canUseMeetingBooking(person: Contact): Observable<boolean> {
    return this.check(
      person,
      ({ me, settings, canMeetAttendees }) =>
        me.meeting_booking_enabled &&
        me.meeting_booking_allowed &&
        person.meeting_booking_enabled &&
        (person.meeting_booking_allowed || !ExperimentalMode.isExperimentalModeOn()) &&
        settings?.mbookings_enabled &&
        canMeetAttendees,
    );
  }

  /**
   * Needs both flags on both sides, and no setting of the app.
   */
  canUseBusinessCards(person: Contact): Observable<boolean> {
    return this.check(
      person,
      ({ me }) =>
        me.business_cards_enabled &&
        me.can_exchange_business_cards &&
        person.business_cards_enabled &&
        person.can_exchange_business_cards,
    );
  }

  zoomPicture({ app_picture }: Pick<Contact, 'app_picture'>): void {
    if (app_picture) void this.imageViewer.show(app_picture);
  }

  chat({ id }: Pick<Contact, 'id'>): void {
    this.store.dispatch(ChatActions.openChat({ personId: id }));
  }

  /**
   * The window comes before the action, while the user's click is still being handled, since
   * browsers tend to block windows that are opened later.
   */
  videoCall(person: Contact): void {
    this.calls.openNewWindow();
    this.store.dispatch(PeopleDetailActions.openVideoChat({ person }));
  }

  /**
   * Hands the person to the meetings page as a query parameter; the booking itself isn't made
   * here.
   */
  scheduleMeeting({ id }: Pick<Contact, 'id'>): void {
    this.routing.dispatch(
      AppRoutingActions.goToAppUserPage({
        urlSegments: [UserPagePath.meetings],
        extras: { queryParams: { personId: id } },
      }),
    );
  }

  /** Never true for oneself, and only while somebody is signed in. */
  private check(
    person: Contact | undefined,
    rule: (circumstances: Circumstances) => boolean | undefined,
  ): Observable<boolean> {
    // The conditions run from left to right, so the rule isn't called without a user, without a
    // person or for the user's own id. `!!` turns an undefined flag into false, and a change of
    // circumstances that leaves the answer as it was isn't passed on.
    return this.circumstances$.pipe(
      map(
        ([me, settings, canMeetAttendees]) =>
          !!me &&
          !!person &&
          me.id !== person.id &&
          !!rule({ me, settings, canMeetAttendees: !!canMeetAttendees }),
      ),
      distinctUntilChanged(),
    );
  }
}
