/*
 * Turns what a person does with a meeting into store actions, route changes, toasts and dialogs,
 * and keeps no meeting data of its own. Accepting, declining, cancelling and updating share one
 * choice: a meeting with a parent series goes out as a recurring action with its own id, its
 * series and its first start, and any other as a plain action with its stored id. The variants for
 * a whole series send the series' id instead. The confirmation dialogs only ask, so a caller has
 * to wait for the answer before it cancels or updates.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { MinglaService } from '@content/networking/mingla.service';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectForOpenApp } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { getFullName } from '@people/person/person-name/name-parts';
import { MeetingBookingApiService } from './meeting-booking-api.service';
import {
  Meeting,
  MeetingCategory,
  MeetingPayload,
  MeetingVirtualPlatform,
  UserMeetingPayload,
} from './meetings.models';
import { getOthers, getResponseMark, getTitle } from './participants';
import { getSeriesId, getStoredId } from './recurrence';
import { MeetingBookingFacadeService } from './store/meeting-booking-facade.service';
import {
  MeetingBookingActions,
  MeetingBookingListActions as ListActions,
} from './store/meeting-booking.actions';
import { ListPopoverService } from './widgets/list-popover.service';

/** How the requests name an occurrence; nothing for any other meeting. */
const asOccurrence = ({ id, recurrence_parent_id, orig_start }: Meeting) =>
  recurrence_parent_id
    ? { meetingId: id, recurrenceParentId: recurrence_parent_id, originalStart: orig_start ?? '' }
    : undefined;

/** What can be done with a meeting. Single meetings, occurrences and series each have their own requests. */
@Injectable({ providedIn: 'root' })
export class MeetingService {
  private readonly api = inject(MeetingBookingApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly listPopover = inject(ListPopoverService);
  private readonly networking = inject(MinglaService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly toasts = inject(ToastService);
  private readonly forOpenApp = injectForOpenApp();

  /**
   * An occurrence's id is sent as it stands, even the client's own kind such as "12~" followed by
   * a start, because the series and the first start travel beside it. `getStoredId` would turn
   * that same id into 12, which is the whole series.
   */
  acceptMeeting(meeting: Meeting): void {
    const occurrence = asOccurrence(meeting);
    this.facade.dispatch(
      occurrence
        ? ListActions.acceptRecurringMeeting(occurrence)
        : ListActions.acceptMeeting({ meetingId: getStoredId(meeting) }),
    );
  }

  declineMeeting(meeting: Meeting): void {
    const occurrence = asOccurrence(meeting);
    this.facade.dispatch(
      occurrence
        ? ListActions.declineRecurringMeeting(occurrence)
        : ListActions.declineMeeting({ meetingId: getStoredId(meeting) }),
    );
  }

  /**
   * Works from the series itself and from its occurrences: an occurrence with parent 12 gives 12,
   * and so does a parentless series whose own id is 12.
   */
  declineSeries(meeting: Meeting): void {
    this.facade.dispatch(ListActions.declineMeetingSeries({ meetingId: getSeriesId(meeting) }));
  }

  /**
   * `status` names one of the four meeting lists, not a state of the meeting. The title falls back
   * to the names of the others, so it depends on who is signed in and is worked out before the
   * action goes out.
   */
  cancelMeeting(meeting: Meeting, status: MeetingCategory): void {
    const occurrence = asOccurrence(meeting);
    const title = this.getTitle(meeting);
    this.facade.dispatch(
      occurrence
        ? ListActions.cancelRecurringMeeting({ ...occurrence, status, title })
        : ListActions.cancelMeeting({ meetingId: getStoredId(meeting), status, title }),
    );
  }

  cancelSeries(meeting: Meeting, status: MeetingCategory): void {
    const title = this.getTitle(meeting);
    this.facade.dispatch(
      ListActions.cancelRecurringSeries({ meetingId: getSeriesId(meeting), status, title }),
    );
  }

  updateUserMeeting(meeting: Meeting, payload: UserMeetingPayload, status: MeetingCategory): void {
    const occurrence = asOccurrence(meeting);
    this.facade.dispatch(
      occurrence
        ? MeetingBookingActions.updateRecurringUserMeeting({ ...occurrence, meeting: payload, status })
        : MeetingBookingActions.updateUserMeeting({
            meetingId: getStoredId(meeting),
            meeting: payload,
            status,
          }),
    );
  }

  /** `invitees` only when they have changed. */
  updateMeeting(meeting: Meeting, payload: MeetingPayload, invitees?: number[]): void {
    const occurrence = asOccurrence(meeting);
    if (occurrence) {
      // Only `is_recurring` is taken out for an occurrence; a pattern or a last spawn date in the
      // payload still goes along.
      const { is_recurring, ...ofOccurrence } = payload;
      // This action spells the parent's key `recurringParentId`, unlike the other occurrence
      // actions, so `occurrence` can't simply be spread into it.
      const { meetingId, recurrenceParentId: recurringParentId, originalStart } = occurrence;
      this.facade.dispatch(
        MeetingBookingActions.updateRecurringMeeting({
          meetingId,
          recurringParentId,
          originalStart,
          meeting: ofOccurrence,
          invitees,
        }),
      );
    } else {
      // The meeting as it is now decides, not the payload: a single meeting whose payload sets
      // `is_recurring` still goes out as `updateMeeting`.
      const update = meeting.is_recurring
        ? MeetingBookingActions.updateMeetingSeries
        : MeetingBookingActions.updateMeeting;
      this.facade.dispatch(update({ meetingId: getStoredId(meeting), meeting: payload, invitees }));
    }
  }

  /**
   * A meeting without a platform fails the second test and gets the general error; the missing
   * room is reported only where the platform needs one. A video call takes the stored id, so an
   * occurrence without a numeric id starts it under its series' id.
   */
  joinMeeting(meeting: Meeting): void {
    if (meeting.virtual_platform === MeetingVirtualPlatform.DivodAradeZiz) {
      this.facade.dispatch(MeetingBookingActions.startVideoCall({ meetingId: getStoredId(meeting) }));
    } else if (meeting.virtual_platform !== MeetingVirtualPlatform.QuorraSessions) {
      this.toasts.error('MEETING_ERROR_CANNOT_JOIN');
    } else if (meeting.mingla_room) {
      this.networking.generateLinkAndOpenRoom(meeting.mingla_room.id);
    } else {
      this.toasts.error('MEETING_ERROR_NO_QS_ID');
    }
  }

  getMeetingSeriesFromInstance(meeting: Meeting): Observable<Meeting> {
    return this.forOpenApp((appName) => this.api.getMeeting(appName, getSeriesId(meeting)));
  }

  confirmCancellationDialog(subject?: string): Observable<true> {
    return this.dialogs.showConfirm({
      subject,
      title: 'MEETINGS_CANCEL_CONFIRM_HEADER',
      cancelText: 'MEETINGS_CANCEL_CONFIRM_CANCEL',
      confirmText: 'MEETINGS_CANCEL_CONFIRM_CONFIRM',
    });
  }

  confirmUpdateSeriesDialog(subject?: string): Observable<true> {
    return this.dialogs.showConfirm({
      subject,
      title: 'MEETINGS_UPDATE_SERIES_HEADER',
      message: 'MEETINGS_UPDATE_SERIES_MESSAGE',
      cancelText: 'MEETINGS_UPDATE_SERIES_CANCEL',
      confirmText: 'MEETINGS_UPDATE_SERIES_CONFIRM',
    });
  }

  openParticipantList(meeting: Meeting, viewingAs: number, event: Event): void {
    // Labels and marks are worked out once, at the call. A meeting with nobody but the viewer
    // gives an empty list.
    const options = getOthers(meeting, viewingAs).map((person) => ({
      label: getFullName(person),
      icon: getResponseMark(person),
    }));
    this.listPopover.display(options, event);
  }

  goToProfile(personId: number): void {
    this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] }));
  }

  goToCompany(companyId: number): void {
    this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.company, companyId] }));
  }

  private getTitle(meeting: Meeting): string {
    // Needs a signed-in person even for a meeting that has a subject, since the id is read before
    // the subject is looked at.
    return getTitle(meeting, currentValue(this.authentication.getAuthenticatedPerson())!.id);
  }
}
