/*
 * Maps kinds of alert and event to the texts, duration and click action of their toasts. Callers
 * look a kind up and spread the entry into their own options, adding the values for the
 * translations. The tables are filled once, when the module loads, so toasts of one kind share the
 * same action object.
 */
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import {
  DIGEST_ID,
  NotificationDuration,
  NotificationOptions,
} from '@core/notifications/notifications.models';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import {
  AlertNotificationType,
  BusinessCardNotificationEvent,
  MeetingNotificationEvent,
} from './alerts.models';

/** Alerts of other types take the defaults. */
export const NotificationPresets: Partial<
  Record<AlertTypeEnum | AlertNotificationType, NotificationOptions>
> = {
  [AlertNotificationType.Digest]: {
    id: DIGEST_ID,
    title: 'ALERTS_DIGEST_TITLE',
    message: 'ALERTS_DIGEST_INFO',
    actionAriaLabel: 'ALERTS_DIGEST_ARIA_LABEL',
    duration: NotificationDuration.persist,
    action: AppRoutingActions.goToAppPage({ urlSegments: ['user', 'alerts'] }),
  },
  [AlertNotificationType.Fading]: { duration: NotificationDuration.default },
  [AlertNotificationType.Persistent]: { duration: NotificationDuration.persist },
};

/**
 * The helper is called here before its place in the text. That works because function declarations
 * are hoisted; as a const arrow function it would throw while the module loads.
 */
export const BUSINESS_CARD_PRESETS: Partial<Record<string, NotificationOptions>> = {
  [BusinessCardNotificationEvent.RequestSent]: businessCardPreset('REQUEST_SENT'),
  [BusinessCardNotificationEvent.RequestAccepted]: businessCardPreset('REQUEST_ACCEPTED'),
};

/**
 * Plain string keys let a received event type be looked up as it is, and an unlisted one gives
 * undefined. Only a sent invitation leads to the requests tab.
 */
export const MEETING_PRESETS: Partial<Record<string, NotificationOptions>> = {
  [MeetingNotificationEvent.InviteSent]: meetingPreset('INVITE_SENT', 'requests'),
  [MeetingNotificationEvent.InviteAccepted]: meetingPreset('INVITE_ACCEPTED'),
  [MeetingNotificationEvent.InviteDeclined]: meetingPreset('INVITE_DECLINED'),
  [MeetingNotificationEvent.MeetingCancelled]: meetingPreset('CANCELLED'),
  [MeetingNotificationEvent.MeetingUpdated]: meetingPreset('UPDATE_ACCEPTED'),
  [MeetingNotificationEvent.MeetingPending]: meetingPreset('PENDING'),
  [MeetingNotificationEvent.MeetingStarted]: meetingPreset('STARTING'),
  [MeetingNotificationEvent.UpdateAccepted]: meetingPreset('UPDATE_ACCEPTED'),
  [MeetingNotificationEvent.UpdateDeclined]: meetingPreset('UPDATE_DECLINED'),
};

function businessCardPreset(kind: string): NotificationOptions {
  return {
    title: `BUSINESS_CARD_NOTIFICATION_${kind}_TITLE`,
    message: `BUSINESS_CARD_NOTIFICATION_${kind}_MESSAGE`,
    actionAriaLabel: 'BUSINESS_CARD_NOTIFICATION_ARIA_LABEL',
    action: AppRoutingActions.goToAppPage({ urlSegments: ['user', 'business-cards'] }),
  };
}

/**
 * The kind becomes part of two translation keys, so a new one needs both texts. INVITE_SENT with
 * "requests" gives MEETING_NOTIFICATION_INVITE_SENT_TITLE, the matching MESSAGE key, and a link
 * whose query has initialTab=requests.
 */
function meetingPreset(kind: string, initialTab = 'upcoming'): NotificationOptions {
  return {
    title: `MEETING_NOTIFICATION_${kind}_TITLE`,
    message: `MEETING_NOTIFICATION_${kind}_MESSAGE`,
    actionAriaLabel: 'MEETING_NOTIFICATION_ARIA_LABEL',
    action: AppRoutingActions.goToAppPage({
      urlSegments: ['user', 'meetings'],
      extras: { queryParams: { initialTab } },
    }),
  };
}
