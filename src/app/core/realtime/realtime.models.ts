import { EnumValue } from '@core/api-model/enum';

export interface RealtimeMessage {
  /** `<resource>.<change>`, or the exact name of a private event. */
  name?: string;
  /** A JSON text. */
  data?: unknown;
  id?: string;
}

export const RealtimeChangeKind = {
  Create: 'create',
  Update: 'update',
  Delete: 'delete',
  Sent: 'sent',
} as const;
export type RealtimeChangeKind = EnumValue<typeof RealtimeChangeKind>;

export interface RealtimeEvent<T> {
  name: string;
  record: T;
}

export interface RealtimeChange<T> {
  resource: string;
  change: RealtimeChangeKind;
  record: T;
}

/**
 * What every follower is told when there may have been changes that nobody heard: after an interruption, and
 * between the reading of the first page and the first connection.
 */
export type MissedChanges = 'missed';

/** A message of the organiser. */
export const AlertRealtimeEvent = { Sent: 'appalert.sent' } as const;

export const MeetingNotificationEvent = {
  InviteSent: 'invite_sent',
  InviteAccepted: 'invite_accepted',
  InviteDeclined: 'invite_declined',
  MeetingCancelled: 'meeting_cancelled',
  MeetingUpdated: 'meeting_updated',
  MeetingPending: 'meeting_pending',
  MeetingStarted: 'meeting_started',
  UpdateAccepted: 'update_accepted',
  UpdateDeclined: 'update_declined',
} as const;
export type MeetingNotificationEvent = EnumValue<typeof MeetingNotificationEvent>;

export const BusinessCardNotificationEvent = {
  RequestSent: 'business_card_request_sent',
  RequestAccepted: 'business_card_request_accepted',
} as const;
export type BusinessCardNotificationEvent = EnumValue<typeof BusinessCardNotificationEvent>;
