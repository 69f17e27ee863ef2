import { inject, Injectable } from '@angular/core';
import { currentValue } from '@core/store/current-value';
import {
  InAppNotification,
  NotificationButton,
  NotificationDuration,
  NotificationOptions,
  ShownNotificationButton,
} from './notifications.models';
import { NotificationsFacadeService } from './store/notifications-facade.service';
import { NotificationsActions } from './store/notifications.actions';
import { TranslatedLiveAnnouncerService } from './translated-live-announcer.service';

/** Makes and shows every toast of the client. */
@Injectable({ providedIn: 'root' })
export class NotificationsService {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly facade = inject(NotificationsFacadeService);

  // The store holds plain data only, so what a button runs stays here for as long as the button exists.
  private readonly handlers = new WeakMap<ShownNotificationButton, () => void>();

  createNotification(options: NotificationOptions): InAppNotification {
    const notification: InAppNotification = {
      ...options,
      id: options.id ?? this.generateNotificationId(),
      message: options.message ?? [],
      icon: options.icon ?? 'notifications',
      translateParams: options.translateParams ?? {},
      duration: options.duration ?? NotificationDuration.default,
      buttons: options.buttons?.map((button) => this.keepHandler(button)),
    };
    // One that is still on screen doesn't change. Where it tells what somebody has just done, it is heard again.
    if (options.silent && currentValue(this.facade.getNotification(notification.id)))
      void this.announcer.announce([notification.message].flat().join(' '), notification);
    this.facade.dispatch(NotificationsActions.showNotification({ notification }));
    return notification;
  }

  dismissNotification(id: string): void {
    this.facade.dispatch(NotificationsActions.dismissNotification({ id }));
  }

  generateNotificationId(): string {
    return crypto.randomUUID();
  }

  runButton(button: ShownNotificationButton): void {
    this.handlers.get(button)?.();
  }

  private keepHandler({ handler, ...button }: NotificationButton): ShownNotificationButton {
    this.handlers.set(button, handler);
    return button;
  }
}
