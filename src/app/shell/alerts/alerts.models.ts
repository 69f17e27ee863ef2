import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { EnumValue } from '@core/api-model/enum';
import { PageQuery } from '@ui/lists/list.models';

/** A message of the organiser to groups of attendees. */
export interface Alert {
  id: number;
  title: string;
  description_short: string;
  description: string;
  description_rich: string;
  alert_type: AlertTypeEnum;
  /** Ids of the people groups addressed, as texts. */
  groups: string[] | null;
  start: string;
  end?: string | null;
  read: boolean;
  archived: boolean;
  cta_button_text: string;
  deeplink_url: string;
  embedded_survey_id?: number | null;
  mandatory_completion: boolean;
}

/** An entry of the signed-in person's inbox. */
export interface ApiNotification {
  id: number;
  /** HTML: an `h2` with the title and a `p` for each line. */
  message: string;
  event_type: string;
  /** Opened instead of the link that the server knows. */
  custom_deeplink?: string | null;
  read: boolean;
  archived: boolean;
  created: string;
  alert?: Alert | null;
}

export const AlertsTab = { Current: 0, Archived: 1 } as const;
export type AlertsTab = (typeof AlertsTab)[keyof typeof AlertsTab];

export const AlertListFilter = { Read: 0, Unread: 1, All: 2 } as const;
export type AlertListFilter = (typeof AlertListFilter)[keyof typeof AlertListFilter];

/** Which entries of the inbox are listed; read and unread ones alike while `read` is unset. */
export interface NotificationQuery extends PageQuery {
  archived?: boolean;
  read?: boolean;
}

/** The kinds of alerts that have a toast of their own. */
export const AlertNotificationType = {
  Fading: AlertTypeEnum.Fading,
  Persistent: AlertTypeEnum.Persistent,
  Digest: 'digest',
} as const;
export type AlertNotificationType = EnumValue<typeof AlertNotificationType>;

/** Brings an `Alert`. */
export const AlertRealtimeEvent = { Sent: 'appalert.sent' } as const;

/** What the platform tells about somebody's meetings, as a `MeetingEvent`. */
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

/** The same about business cards, as a `BusinessCardEvent`. */
export const BusinessCardNotificationEvent = {
  RequestSent: 'business_card_request_sent',
  RequestAccepted: 'business_card_request_accepted',
} as const;
export type BusinessCardNotificationEvent = EnumValue<typeof BusinessCardNotificationEvent>;

interface NamedPerson {
  first_name?: string;
  last_name?: string;
}

export interface MeetingEvent {
  event_type: MeetingNotificationEvent;
  sender?: NamedPerson | null;
  receiver?: NamedPerson | null;
}

export interface BusinessCardEvent {
  event_type: BusinessCardNotificationEvent;
  request?: { card?: { profile?: NamedPerson | null } | null } | null;
}
