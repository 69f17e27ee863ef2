import { Action } from '@ngrx/store';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { EnumValue } from '@core/api-model/enum';

/** Sets a toast's accent colour. */
export const ToastTheme = { Success: 'success', Info: 'info', Warning: 'warn' } as const;
export type ToastTheme = EnumValue<typeof ToastTheme>;

/** The kinds of alerts that have a toast of their own. */
export const AlertNotificationType = {
  Fading: AlertTypeEnum.Fading,
  Persistent: AlertTypeEnum.Persistent,
  Digest: 'digest',
} as const;
export type AlertNotificationType = EnumValue<typeof AlertNotificationType>;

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

export const DIGEST_ID = 'digest-notification';

/** How long toasts stay, in milliseconds. */
export const NotificationDuration = { default: 6000, persist: 0 } as const;

export interface NotificationButton {
  /** A translation key or a plain text. */
  text: string;
  icon: string;
  handler: () => void;
}

/** The part of a button that lies in the store; the service keeps what it runs. */
export type ShownNotificationButton = Omit<NotificationButton, 'handler'>;

/** A toast. */
export interface InAppNotification {
  id: string;
  /** A translation key or a plain text. */
  title?: string;
  /** The same. Several texts show as lines. */
  message: string | string[];
  actionAriaLabel?: string;
  /** Dispatched when somebody presses the toast. */
  action?: Action;
  theme?: ToastTheme;
  buttons?: ShownNotificationButton[];
  icon: string;
  translateParams: Record<string, unknown>;
  /** In milliseconds; 0 keeps the toast until somebody closes or presses it. */
  duration: number;
  silent?: boolean;
}

export type NotificationOptions = Partial<Omit<InAppNotification, 'buttons'>> & {
  buttons?: NotificationButton[];
};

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
