/*
 * Builds toasts from alerts, meeting and business card events, and notifications of the server.
 * The create methods merge a preset or parsed text with values of the record, hand that to the
 * notifications service and return its result. The HTML parsing is shared with the inbox, so a
 * toast and its row show the same text.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { InAppNotification } from '@core/notifications/notifications.models';
import { NotificationsService } from '@core/notifications/notifications.service';
import { NotificationsFacadeService } from '@core/notifications/store/notifications-facade.service';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { getFullName } from '@people/person/person-name/name-parts';
import { Alert, ApiNotification, BusinessCardEvent, MeetingEvent } from './alerts.models';
import { BUSINESS_CARD_PRESETS, MEETING_PRESETS, NotificationPresets } from './notification-presets';
import { AlertsActions } from './store/alerts.actions';

/** The toasts about what the platform tells. They come after the start, which needs none of them. */
@Injectable({ providedIn: 'root' })
export class RealtimeNotificationsService {
  private readonly facade = inject(NotificationsFacadeService);
  /**
   * Needed to get a service after an await, where inject() would throw for want of an injection
   * context.
   */
  private readonly injector = inject(Injector);
  private readonly notifications = inject(NotificationsService);

  /** Nothing is shown for a kind of event that this client doesn't know. */
  createMeetingApiNotification({
    event_type,
    sender,
    receiver,
  }: MeetingEvent): InAppNotification | undefined {
    const preset = MEETING_PRESETS[event_type];
    return (
      preset &&
      this.notifications.createNotification({
        ...preset,
        translateParams: { senderName: getFullName(sender), receiverName: getFullName(receiver) },
      })
    );
  }

  createBusinessCardApiNotification({
    event_type,
    request,
  }: BusinessCardEvent): InAppNotification | undefined {
    // An unlisted event type gives undefined here, and the && below passes that on without
    // creating a toast.
    const preset = BUSINESS_CARD_PRESETS[event_type];
    return (
      preset &&
      this.notifications.createNotification({
        ...preset,
        translateParams: { name: getFullName(request?.card?.profile) },
      })
    );
  }

  /**
   * The order of the properties matters: the preset is spread after id, title and message and
   * would override them, while the buttons come last. A type without a preset spreads undefined,
   * which adds nothing. Only a persistent alert with a link gets a button.
   */
  createAlertApiNotification(alert: Alert): InAppNotification {
    return this.notifications.createNotification({
      id: `alert-${alert.id}`,
      title: alert.title,
      message: alert.description_short,
      ...NotificationPresets[alert.alert_type],
      buttons:
        alert.alert_type === AlertTypeEnum.Persistent && alert.deeplink_url
          ? [{ text: alert.cta_button_text, icon: 'launch', handler: () => this.followAlert(alert) }]
          : undefined,
    });
  }

  createAlertsDigestNotification(count: number): InAppNotification {
    return this.notifications.createNotification({
      ...NotificationPresets.digest,
      translateParams: { count },
    });
  }

  /**
   * An empty or null link becomes undefined, and only then may the toast mark the entry as read.
   * Id 12 without a link gives the toast id "notification-12", the action id "12" and
   * canMarkAsRead true.
   */
  createApiDrivenNotification({ id, message, custom_deeplink }: ApiNotification): InAppNotification {
    return this.notifications.createNotification({
      ...this.convertHtmlNotificationToObject(message),
      id: `notification-${id}`,
      icon: 'info',
      action: NotificationsActions.apiDrivenNotificationActioned({
        id: String(id),
        customDeeplink: custom_deeplink || undefined,
        canMarkAsRead: !custom_deeplink,
      }),
    });
  }

  convertHtmlNotificationToObject(html: string): { title?: string; message: string[] } {
    // A parsed document runs no scripts and loads nothing.
    const document = new DOMParser().parseFromString(html, 'text/html');
    const getText = ({ textContent }: Element) => textContent.trim();
    // Takes the first h2, or undefined when there is none.
    const [title] = document.querySelectorAll('h2');
    // Text outside the first h2 and the paragraphs is dropped, so an empty string gives no title
    // and an empty list.
    return {
      title: title && getText(title),
      message: [...document.querySelectorAll('p')].map(getText),
    };
  }

  /**
   * Marks the alert before the import is awaited, so a slow or failed download of the link handler
   * doesn't hold that back.
   */
  private async followAlert(alert: Alert): Promise<void> {
    this.facade.dispatch(AlertsActions.markAsRead({ alert }));
    const { DeeplinkService } = await import('@core/modules/deeplink.service');
    this.injector.get(DeeplinkService).handle(alert.deeplink_url);
  }
}
