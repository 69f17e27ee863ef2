/*
 * Feeds realtime events into the notifications, each kind through its own method of the
 * notifications service. Meetings, business cards and created notifications come from the
 * messaging service, while alerts arrive as store actions. One shared wrapper turns a source and a
 * way to show it into an effect that dispatches nothing itself. The injected fields have to stay
 * above the effects, whose initialisers use the messaging service at once.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, Observable, tap } from 'rxjs';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AlertsActions } from '@shell/alerts/store/alerts.actions';
import { CustomNotificationRulesService } from '../custom-notification-rules.service';
import {
  ApiNotification,
  BusinessCardEvent,
  BusinessCardNotificationEvent,
  MeetingEvent,
  MeetingNotificationEvent,
} from '../notifications.models';
import { NotificationsService } from '../notifications.service';
import { NotificationsFacadeService } from './notifications-facade.service';

/** Shows what happens to the signed-in person, on whatever page they are. */
@Injectable()
export class RealtimeNotificationsEffects {
  private readonly facade = inject(NotificationsFacadeService);
  private readonly notifications = inject(NotificationsService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly rules = inject(CustomNotificationRulesService);

  readonly meetings$ = this.show(
    this.realtime.getNotices<MeetingEvent>(...Object.values(MeetingNotificationEvent)),
    (event) => this.notifications.createMeetingApiNotification(event),
  );

  readonly businessCards$ = this.show(
    this.realtime.getNotices<BusinessCardEvent>(...Object.values(BusinessCardNotificationEvent)),
    (event) => this.notifications.createBusinessCardApiNotification(event),
  );

  /**
   * The rules are asked before anything is shown, so an event type they hold back doesn't raise
   * the badge either.
   */
  readonly created$ = this.show(
    this.realtime
      .getNotices<ApiNotification>('notification_created')
      .pipe(filter(({ event_type }) => this.rules.shouldDisplayNotification(event_type))),
    (notification) => {
      // Shown first, counted second: if creating it throws, the badge keeps its number.
      this.notifications.createApiDrivenNotification(notification);
      this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
    },
  );

  /** The others open as dialogs. */
  readonly alerts$ = this.show(
    inject(Actions).pipe(
      ofType(AlertsActions.realtimeNewAlert),
      filter(({ alert }) => alert.alert_type !== AlertTypeEnum.Popup),
    ),
    ({ alert }) => {
      this.notifications.createAlertApiNotification(alert);
      this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
    },
  );

  /**
   * Errors are caught within the tap, per event, so the source stream stays subscribed. What the
   * callback returns is ignored, which is why it may be anything.
   */
  private show<T>(event$: Observable<T>, show: (event: T) => unknown) {
    return createEffect(
      () =>
        event$.pipe(
          tap((event) => {
            try {
              show(event);
            } catch (error) {
              // One that lacks something doesn't keep the next from being shown.
              console.warn('A realtime event could not be shown.', error);
            }
          }),
        ),
      { dispatch: false },
    );
  }
}
