/*
 * Holds the state of the meeting pages: the event's config and bookable range, tags and locations,
 * four paged lists and the availability of one day. Lists are changed through `changeList` and the
 * helpers of the offset list, availability through `patchAvailability`, so that the other parts
 * keep their identity and their selectors don't recompute. Answers and cancellations remove rows
 * at once, ahead of the rereads that the effects send after them. Unsaved availability is kept
 * apart from what was received and is dropped when the day changes or is read anew.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import {
  addPage,
  EMPTY_LIST,
  failLoading,
  OffsetList,
  removeItems,
  startLoading,
  updateItem,
} from '@ui/lists/offset-list';
import {
  BlockedRange,
  isPartOf,
  Meeting,
  MeetingAvailabilityState,
  MeetingCategory,
  MeetingId,
  MeetingLocation,
  MeetingSlot,
  MeetingTag,
  MeetingTimeSegment,
  Period,
  UserMeetingPayload,
} from '../meetings.models';
import { DEFAULT_SEGMENT_LENGTH } from '../time-grid/times-of-day';
import { initialiseSidebar } from './initialise-sidebar.action';
import { MeetingBookingActions, MeetingBookingListActions as ListActions } from './meeting-booking.actions';

/**
 * The day being edited. `selectedAvailability` lies beside `receivedAvailability` and doesn't
 * overwrite it, so undoing changes means setting it to undefined.
 */
export interface AvailabilityState {
  selectedDate: string;
  /** Changes that aren't saved. An empty list frees the whole day; none means that nothing was changed. */
  selectedAvailability?: BlockedRange[];
  receivedAvailability: MeetingSlot[];
  loading: boolean;
  /** The day could not be read. */
  hasFailed: boolean;
}

export interface MeetingBookingState {
  availableTags: MeetingTag[];
  locations: MeetingLocation[];
  /** In the server's order, with those that aren't shown. */
  meetings: Record<MeetingCategory, OffsetList<Meeting>>;
  availability: AvailabilityState;
  /** With times of day as "HH:mm". None until it has been read, or has failed to be. */
  config: MeetingBookingConfig | undefined;
  /**
   * Undefined until both ends are known, from the config or from the app's settings.
   */
  bookable: Period | undefined;
}

/**
 * Stands in when the config can't be read, so that the pages can go on. Times have the same
 * "HH:mm" form as a loaded config. It names no start or end date, so the bookable range then comes
 * from the app's settings.
 */
const FALLBACK_CONFIG: MeetingBookingConfig = {
  min_length: DEFAULT_SEGMENT_LENGTH,
  max_length: 0,
  meeting_start: '00:00',
  meeting_end: '23:59',
  meeting_type: 'virtual_and_physical',
  use_company_location: false,
  quorra_sessions_allowed: false,
  delegate_to_delegate: true,
  delegate_to_exhibitor: false,
};

/**
 * Starts out as loading, because `fetchMeetingList` leaves a list that hasn't failed as it is.
 * From a plain `EMPTY_LIST` the first visit would look like a list without meetings while it is
 * being read.
 */
const unreadList: OffsetList<Meeting> = startLoading(EMPTY_LIST);

/**
 * `createFeature` derives its selectors from the keys found here, so `config` and `bookable` must
 * be listed although they are undefined; otherwise `selectConfig` and `selectBookable` would not
 * exist. The four lists share one object, which holds good as long as changes produce new lists.
 */
const initialState: MeetingBookingState = {
  availableTags: [],
  locations: [],
  meetings: { UPCOMING: unreadList, SENT: unreadList, COMPLETED: unreadList, RECEIVED: unreadList },
  availability: { selectedDate: '', receivedAvailability: [], loading: false, hasFailed: false },
  config: undefined,
  bookable: undefined,
};

const changeList = (
  state: MeetingBookingState,
  status: MeetingCategory,
  change: (list: OffsetList<Meeting>) => OffsetList<Meeting>,
): MeetingBookingState => ({
  ...state,
  meetings: { ...state.meetings, [status]: change(state.meetings[status]) },
});

const patchAvailability = (
  state: MeetingBookingState,
  changes: Partial<AvailabilityState>,
): MeetingBookingState => ({ ...state, availability: { ...state.availability, ...changes } });

/**
 * Takes the meeting out of each of the given lists, passing the state from one to the next. It
 * matches with `isPartOf` and not by equal ids, because a declined or cancelled series arrives
 * here with the id of the series.
 */
function remove(state: MeetingBookingState, meetingId: MeetingId, lists: MeetingCategory[]) {
  return lists.reduce(
    (result, status) =>
      changeList(result, status, (list) => removeItems(list, (meeting) => isPartOf(meetingId, meeting))),
    state,
  );
}

/**
 * The payload has tags as ids, while the meeting holds whole tags. Each id is looked up among the
 * available tags first and then among those the meeting already has, which covers tags that are no
 * longer offered or not loaded yet. With ids 3 and 9, where 9 is in neither, only tag 3 remains,
 * as `flatMap` drops the empty array.
 */
const withOwnFields = (meeting: Meeting, own: UserMeetingPayload, tags: MeetingTag[]): Meeting => ({
  ...meeting,
  notes: own.notes,
  tags: own.tags.flatMap((id) => [...tags, ...meeting.tags].find((tag) => tag.id === id) ?? []),
});

/**
 * Collects the segments that aren't selected and joins those that touch. Blocked segments 1–2, 2–3
 * and 5–6 give the ranges 1–3 and 5–6. The segments must come in order of time, since each is
 * compared with the last range only. If all are selected the result is an empty array, which is a
 * change of its own and not the same as undefined.
 */
function toBlockedRanges(segments: MeetingTimeSegment[]): BlockedRange[] {
  const ranges: BlockedRange[] = [];
  for (const { start, end, state } of segments) {
    if (state !== MeetingAvailabilityState.NotSelected) continue;
    const last = ranges.at(-1);
    // Extends a range made in this call, so no stored object is altered.
    if (last?.end === start) last.end = end;
    else ranges.push({ start, end, free: false });
  }
  return ranges;
}

/**
 * The name is the key in the store. A reread list replaces the old one by starting from
 * `EMPTY_LIST`, while a further page is added to the rows held. For availability, `loading` is set
 * by reading, by changing the day's tab and by saving; success, failure or a reset clears it. A
 * failed save keeps the unsaved changes, so that they can be sent again.
 */
export const meetingBookingFeature = createFeature({
  name: 'meetingBooking',
  reducer: createReducer(
    initialState,
    // Each visit starts afresh.
    on(initialiseSidebar, () => initialState),
    on(MeetingBookingActions.loadMeetingBookingConfigSuccess, (state, { config }) => ({ ...state, config })),
    on(MeetingBookingActions.loadMeetingBookingConfigFailure, (state) => ({
      ...state,
      config: FALLBACK_CONFIG,
    })),
    on(MeetingBookingActions.setBookableRange, (state, { start, end }) => ({
      ...state,
      bookable: { start, end },
    })),
    on(MeetingBookingActions.getAvailableTagsSuccess, (state, { tags }) => ({
      ...state,
      availableTags: tags,
    })),
    on(MeetingBookingActions.getLocationsSuccess, (state, { locations }) => ({ ...state, locations })),

    // News is read while the list stays as it is.
    on(ListActions.fetchMeetingList, (state, { status }) =>
      state.meetings[status].hasFailed ? changeList(state, status, startLoading) : state,
    ),
    on(ListActions.fetchMoreMeetings, (state, { status }) => changeList(state, status, startLoading)),
    on(ListActions.fetchMeetingListSuccess, (state, { status, meetings }) =>
      changeList(state, status, () => addPage<Meeting>(EMPTY_LIST, meetings)),
    ),
    on(ListActions.fetchMoreMeetingsSuccess, (state, { status, meetings }) =>
      changeList(state, status, (list) => addPage(list, meetings)),
    ),
    on(ListActions.fetchMeetingsFailure, (state, { status }) => changeList(state, status, failLoading)),
    on(ListActions.acceptMeetingSuccess, ListActions.acceptRecurringtMeetingSuccess, (state, { meetingId }) =>
      remove(state, meetingId, [MeetingCategory.Received]),
    ),
    on(
      ListActions.declineMeetingSuccess,
      ListActions.declineRecurringMeetingSuccess,
      (state, { meetingId }) =>
        remove(state, meetingId, [MeetingCategory.Received, MeetingCategory.Upcoming]),
    ),
    // A group's meeting that some have accepted is in both lists.
    on(ListActions.cancelMeetingSuccess, ListActions.cancelRecurringMeetingSuccess, (state, { meetingId }) =>
      remove(state, meetingId, [MeetingCategory.Sent, MeetingCategory.Upcoming]),
    ),

    on(MeetingBookingActions.updateUserMeetingSuccess, (state, { meetingId, meeting: saved }) =>
      [MeetingCategory.Upcoming, MeetingCategory.Completed].reduce(
        (result, status) =>
          changeList(result, status, (list) => {
            // The meeting may be in one of the two lists or in neither; a list without it is
            // returned as the same object.
            const meeting = list.resource.results.find(({ id }) => id === meetingId);
            return meeting ? updateItem(list, withOwnFields(meeting, saved, state.availableTags)) : list;
          }),
        state,
      ),
    ),

    on(ListActions.getMyAvailability, (state) =>
      patchAvailability(state, { loading: true, hasFailed: false }),
    ),
    on(ListActions.changeAvailabilityTabDate, ListActions.persistSavedAvailability, (state) =>
      patchAvailability(state, { loading: true }),
    ),
    on(ListActions.updateStoredAvailabilityDate, (state, { date }) =>
      patchAvailability(state, {
        selectedDate: date,
        selectedAvailability: undefined,
        receivedAvailability: [],
      }),
    ),
    on(ListActions.updateStoredAvailability, (state, { segments }) =>
      patchAvailability(state, { selectedAvailability: toBlockedRanges(segments) }),
    ),
    on(ListActions.getMyAvailabilitySuccess, (state, { availability }) =>
      patchAvailability(state, {
        receivedAvailability: availability,
        selectedAvailability: undefined,
        loading: false,
      }),
    ),
    on(ListActions.getMyAvailabilityFailure, (state) =>
      patchAvailability(state, { loading: false, hasFailed: true }),
    ),
    on(ListActions.saveAvailabilityFailure, (state) => patchAvailability(state, { loading: false })),
    on(ListActions.resetSelectedAvailability, (state) =>
      patchAvailability(state, { selectedAvailability: undefined, loading: false }),
    ),
  ),
});
