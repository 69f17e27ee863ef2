/*
 * Defines the NgRx actions by which meeting pages, effects and reducer talk to each other. A
 * request action starts an effect, and the success or failure action that comes back changes the
 * state. Those in the first group mostly carry the `status` of the list they concern or the id of
 * a meeting to answer; the second group covers the event's rules, the writing of meetings, video
 * calls and errors. The small interfaces at the top are mixed into the payloads, so that a field
 * has the same meaning wherever it occurs.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createAction, props } from '@ngrx/store';
import { VideoCallInvite } from '@chat/calls/video-call.models';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { PageResult } from '@ui/lists/list.models';
import {
  Meeting,
  MeetingCategory,
  MeetingId,
  MeetingLocation,
  MeetingPayload,
  MeetingSlot,
  MeetingTag,
  MeetingTimeSegment,
  Period,
  UserMeetingPayload,
} from '../meetings.models';

/**
 * `as const` keeps the literal type, so that `ofType` and `on` can tell the actions apart. Both
 * groups share the prefix, so an event's text must be unique across the two: equal texts would set
 * off each other's effects and reducer cases.
 */
const type = <Event extends string>(event: Event) => `[Meeting Booking]  ${event}` as const;

/**
 * Without an argument it is just `{ status }`, since `unknown & X` is `X`.
 */
type InList<T = unknown> = T & { status: MeetingCategory };

/** A single meeting or a series, by the server's id. */
interface Stored {
  meetingId: number;
}

/** Any meeting, by its id in the lists. */
interface Listed {
  meetingId: MeetingId;
}

/**
 * One date of a series. The server is addressed by `recurrenceParentId` and `originalStart`
 * together; `meetingId` serves on this side, to find the row in the lists, the draft and the key
 * of the running write.
 */
interface Occurrence extends Listed {
  recurrenceParentId: number;
  originalStart: string;
}

/** What the question names before it is done. */
interface Asked {
  title?: string;
}

/**
 * Leaving `invitees` out skips the request for them. An empty array doesn't: it is truthy, so it
 * is sent. Creating a meeting wraps this in `Required`, because there the list must be given.
 */
interface Amendment {
  meeting: MeetingPayload;
  /** Only when they have changed. */
  invitees?: number[];
}

/**
 * Cancelling passes through a confirmation before anything is sent, so `cancelMeeting` and its two
 * siblings are questions, and the success actions are the first sign of a change. A whole series
 * shares the effect and the success action of a single meeting, both for cancelling and for
 * declining, with the id of the series as `meetingId`. The success actions for answers take rows
 * out of the lists in the reducer.
 */
export const MeetingBookingListActions = {
  /** As many meetings as are held, so that the reader keeps their place; `fromStart`, the first page. */
  fetchMeetingList: createAction(type('Fetch meeting list'), props<InList<{ fromStart?: boolean }>>()),
  fetchMeetingListSuccess: createAction(
    type('Fetch meeting list success'),
    props<InList<{ meetings: PageResult<Meeting> }>>(),
  ),
  fetchMoreMeetings: createAction(type('Fetch more meetings'), props<InList>()),
  fetchMoreMeetingsSuccess: createAction(
    type('Fetch more meetings success'),
    props<InList<{ meetings: PageResult<Meeting> }>>(),
  ),
  fetchMeetingsFailure: createAction(type('Fetch meetings failure'), props<InList>()),

  cancelMeeting: createAction(type('Cancel meeting'), props<InList<Stored & Asked>>()),
  cancelMeetingSuccess: createAction(type('Cancel meeting success'), props<InList<Listed>>()),
  cancelRecurringMeeting: createAction(type('Cancel recurring meeting'), props<InList<Occurrence & Asked>>()),
  cancelRecurringMeetingSuccess: createAction(
    type('Cancel recurring meeting success'),
    props<InList<Listed>>(),
  ),
  cancelRecurringSeries: createAction(
    type('Cancel recurring meeting series'),
    props<InList<Stored & Asked>>(),
  ),

  acceptMeeting: createAction(type('Accept meeting'), props<Stored>()),
  acceptMeetingSuccess: createAction(type('Accept meeting success'), props<Listed>()),
  acceptRecurringMeeting: createAction(type('Accept recurring meeting'), props<Occurrence>()),
  acceptRecurringtMeetingSuccess: createAction(type('Accept recurring meeting success'), props<Listed>()),
  declineMeeting: createAction(type('Decline meeting'), props<Stored>()),
  declineMeetingSuccess: createAction(type('Decline meeting success'), props<Listed>()),
  declineMeetingSeries: createAction(type('Decline meeting series'), props<Stored>()),
  declineRecurringMeeting: createAction(type('Decline recurring meeting'), props<Occurrence>()),
  declineRecurringMeetingSuccess: createAction(type('Decline recurring meeting success'), props<Listed>()),

  getMyAvailability: createAction(type('Get my availability'), props<{ date: string }>()),
  getMyAvailabilitySuccess: createAction(
    type('Get my availability success'),
    props<{ availability: MeetingSlot[] }>(),
  ),
  getMyAvailabilityFailure: createAction(type('Get my availability failure')),
  updateStoredAvailability: createAction(
    type('Update stored availability segments'),
    props<{ segments: MeetingTimeSegment[] }>(),
  ),
  updateStoredAvailabilityDate: createAction(
    type('Update stored availability date'),
    props<{ date: string }>(),
  ),
  persistSavedAvailability: createAction(type('Persist saved availability')),
  saveAvailabilityFailure: createAction(type('Save availability failure')),
  changeAvailabilityTabDate: createAction(type('Change availability tab date'), props<{ date: string }>()),
  resetSelectedAvailability: createAction(type('Reset selected availability')),

  downloadMeetings: createAction(type('Download meetings'), props<InList>()),
  downloadMeetingsSuccess: createAction(type('Download meetings success')),
};

/**
 * `updateMeetingSeries` asks first and then goes on as `updateMeeting`, so dispatch the latter
 * directly only where no question is wanted. `httpError` is the common end of failed requests and
 * leads to a toast. `leavePage` ends the reads that are still running and the listening for
 * notifications.
 */
export const MeetingBookingActions = {
  loadMeetingBookingConfig: createAction(type('Load meeting booking config')),
  loadMeetingBookingConfigSuccess: createAction(
    type('Load meeting booking config success'),
    props<{ config: MeetingBookingConfig }>(),
  ),
  loadMeetingBookingConfigFailure: createAction(type('Load meeting booking config failure')),
  setBookableRange: createAction(type('Set bookable range'), props<Period>()),
  getLocations: createAction(type('Get locations')),
  getLocationsSuccess: createAction(type('Get locations success'), props<{ locations: MeetingLocation[] }>()),
  getAvailableTags: createAction(type('Get available tags')),
  getAvailableTagsSuccess: createAction(type('Get available tags success'), props<{ tags: MeetingTag[] }>()),

  createMeeting: createAction(type('Create meeting'), props<Required<Amendment>>()),
  createMeetingSuccess: createAction(type('Create meeting success')),
  updateMeeting: createAction(type('Update meeting'), props<Stored & Amendment>()),
  updateRecurringMeeting: createAction(
    type('Update recurring meeting'),
    props<Listed & Amendment & { recurringParentId: number; originalStart: string }>(),
  ),
  updateMeetingSeries: createAction(type('Update meeting series'), props<Stored & Amendment>()),
  updateMeetingSuccess: createAction(type('Update meeting success')),

  updateUserMeeting: createAction(
    type('Update user meeting'),
    props<InList<Stored & { meeting: UserMeetingPayload }>>(),
  ),
  updateRecurringUserMeeting: createAction(
    type('Update recurring user meeting'),
    props<InList<Occurrence & { meeting: UserMeetingPayload }>>(),
  ),
  updateUserMeetingSuccess: createAction(
    type('Update user meeting success'),
    props<Listed & { meeting: UserMeetingPayload }>(),
  ),

  joinMeeting: createAction(type('Join meeting'), props<{ meeting: Meeting }>()),
  startVideoCall: createAction(type('Start video call'), props<Stored>()),
  startVideoCallSuccess: createAction(
    type('Start video call success'),
    props<{ incomingCall: VideoCallInvite }>(),
  ),

  httpError: createAction(type('Http Error'), props<{ error: HttpErrorResponse }>()),
  nullifyError: createAction(type('Nullify error')),
  leavePage: createAction(type('Leave page')),
};
