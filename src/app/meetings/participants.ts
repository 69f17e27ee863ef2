import { getFullName } from '@people/person/person-name/name-parts';
import { Meeting, MeetingInvitee } from './meetings.models';

export const getOthers = (meeting: Meeting, viewingAs: number): MeetingInvitee[] =>
  meeting.invited_users.filter(({ id }) => id !== viewingAs);

/** By which a meeting is told from others: its subject, else whom it is with. */
export const getTitle = (meeting: Meeting, viewingAs: number): string =>
  meeting.subject || getOthers(meeting, viewingAs).map(getFullName).join(', ');

export const isOwner = (meeting: Meeting, personId: number): boolean =>
  String(meeting.owner_id) === String(personId);

export interface ResponseMark {
  /** A glyph of the icon font. */
  name: string;
  /** A translation key. */
  tooltip: string;
  color?: 'success' | 'warn' | 'info';
}

/** What stands beside an invitee for their answer. */
export function getResponseMark({ meeting_booking_allowed, response }: MeetingInvitee): ResponseMark {
  if (meeting_booking_allowed === false) return { name: 'help', tooltip: 'MEETING_ERROR_PERSON_UNAVAILABLE' };
  switch (response) {
    case 'ACCEPTED':
      return {
        name: 'check_circle',
        tooltip: 'MEETING_NOTIFICATION_INVITE_ACCEPTED_TITLE',
        color: 'success',
      };
    case 'REJECTED':
      return { name: 'cancel', tooltip: 'MEETING_NOTIFICATION_INVITE_DECLINED_TITLE', color: 'warn' };
    default:
      return { name: 'help_outline', tooltip: 'MEETING_INVITE_RECEIVED', color: 'info' };
  }
}
