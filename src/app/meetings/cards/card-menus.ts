/*
 * Decides which entries a meeting card's menu offers, from the viewer's role and whether the
 * meeting recurs. Both functions are pure and return options in display order; carrying out an
 * action is left to the caller. Upcoming and sent meetings need separate functions because the
 * same action can stand for an occurrence in one and a series in the other.
 */
import { Meeting } from '../meetings.models';
import { getOthers, isOwner } from '../participants';
import { isRecurring } from '../recurrence';

export type MeetingCardAction =
  | 'viewMeeting'
  | 'joinMeeting'
  | 'acceptMeeting'
  | 'editMeeting'
  | 'editSeries'
  | 'cancelMeeting'
  | 'cancelSeries'
  | 'declineMeeting'
  | 'declineSeries';

export interface MeetingMenuOption {
  /** A translation key. */
  label: string;
  action: MeetingCardAction;
}

const EDIT: MeetingMenuOption = { label: 'MEETINGS_EDIT_MEETING_BUTTON', action: 'editMeeting' };
const CANCEL: MeetingMenuOption = { label: 'MEETINGS_CANCEL_MEETING', action: 'cancelMeeting' };
/**
 * The action is that of a single meeting; the label alone tells people that the rest of the series
 * stays.
 */
const EDIT_OCCURRENCE: MeetingMenuOption = { label: 'MEETINGS_EDIT_OCCURRENCE', action: 'editMeeting' };
const CANCEL_OCCURRENCE: MeetingMenuOption = { label: 'MEETINGS_CANCEL_OCCURRENCE', action: 'cancelMeeting' };

/** Either of two people can call their meeting off; a group's, only its owner. */
const canCancel = (meeting: Meeting, viewingAs: number) =>
  isOwner(meeting, viewingAs) || meeting.invited_users.length <= 2;

export function getUpcomingMenu(meeting: Meeting, viewingAs: number): MeetingMenuOption[] {
  const owns = isOwner(meeting, viewingAs);
  // In a group of three, an invitee gets neither entry, so the menu can be empty.
  if (!isRecurring(meeting))
    return [...(owns ? [EDIT] : []), ...(canCancel(meeting, viewingAs) ? [CANCEL] : [])];
  return owns
    ? [
        EDIT_OCCURRENCE,
        { label: 'MEETINGS_EDIT_SERIES', action: 'editSeries' },
        CANCEL_OCCURRENCE,
        { label: 'MEETINGS_CANCEL_SERIES', action: 'cancelSeries' },
      ]
    : [
        { label: 'MEETINGS_DECLINE_OCCURRENCE', action: 'declineMeeting' },
        { label: 'MEETINGS_DECLINE_SERIES', action: 'declineSeries' },
      ];
}

/** The sent list holds a series as one record, and an occurrence that waits by itself: the entries act on that. */
export function getPendingMenu(meeting: Meeting, viewingAs: number): MeetingMenuOption[] {
  if (!isRecurring(meeting)) {
    // Editing needs at least one other participant who can still be booked; cancelling doesn't.
    const canEdit = getOthers(meeting, viewingAs).some((person) => person.meeting_booking_allowed);
    return [...(canEdit ? [EDIT] : []), ...(canCancel(meeting, viewingAs) ? [CANCEL] : [])];
  }
  // Unlike in the upcoming menu, an invitee has nothing to decline here.
  if (!isOwner(meeting, viewingAs)) return [];
  // A parent id marks a single occurrence. Without one the record is the series itself, so the
  // plain meeting actions reach all of it.
  return meeting.recurrence_parent_id
    ? [EDIT_OCCURRENCE, CANCEL_OCCURRENCE]
    : [
        { label: 'MEETINGS_EDIT_SERIES', action: 'editMeeting' },
        { label: 'MEETINGS_CANCEL_SERIES', action: 'cancelMeeting' },
      ];
}
