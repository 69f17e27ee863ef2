/*
 * Shows realtime notices and new alerts as notifications, and follows the link of one that is
 * acted on. The first four effects run their handler through onEach and emit nothing to the store;
 * two of them raise the unread badge through the facade. The deeplink effect lowers the badge at
 * once, then gets the link and marks the notification as read side by side, and ends in actions
 * for the store and the router.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { catchError, EMPTY, filter, forkJoin, map, merge, Observable, of, switchMap, tap } from 'rxjs';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { NotificationsFacadeService } from '@core/notifications/store/notifications-facade.service';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { readLink } from '@shell/notifications/notification-link';
import { NotificationsApiService } from '@shell/notifications/notifications-api.service';
import { AlertsApiService } from '../alerts-api.service';
import {
  ApiNotification,
  BusinessCardEvent,
  BusinessCardNotificationEvent,
  MeetingEvent,
  MeetingNotificationEvent,
} from '../alerts.models';
import { CustomNotificationRulesService } from '../custom-notification-rules.service';
import { RealtimeNotificationsService } from '../realtime-notifications.service';
import { AlertsActions, AlertsApiActions } from './alerts.actions';

/** Shows what happens to the signed-in person, on whatever page they are, and leads there. */
@Injectable()
export class RealtimeNotificationsEffects {
  private readonly actions$ = inject(Actions);
  private readonly alertsApi = inject(AlertsApiService);
  private readonly api = inject(NotificationsApiService);
  private readonly facade = inject(NotificationsFacadeService);
  private readonly notifications = inject(RealtimeNotificationsService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly rules = inject(CustomNotificationRulesService);
  private readonly toasts = inject(ToastService);

  /**
   * The injected fields have to stand above the effects, as these initialisers use them while the
   * instance is being built.
   */
  readonly meetings$ = this.onEach(
    this.realtime.getNotices<MeetingEvent>(...Object.values(MeetingNotificationEvent)),
    (event) => this.notifications.createMeetingApiNotification(event),
  );

  readonly businessCards$ = this.onEach(
    this.realtime.getNotices<BusinessCardEvent>(...Object.values(BusinessCardNotificationEvent)),
    (event) => this.notifications.createBusinessCardApiNotification(event),
  );

  /**
   * The filter sits before both steps, so an event type that the rules turn down neither shows nor
   * raises the badge.
   */
  readonly created$ = this.onEach(
    this.realtime
      .getNotices<ApiNotification>('notification_created')
      .pipe(filter(({ event_type }) => this.rules.shouldDisplayNotification(event_type))),
    (notification) => {
      this.notifications.createApiDrivenNotification(notification);
      this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
    },
  );

  /** Popups open as dialogs instead. */
  readonly alerts$ = this.onEach(
    this.actions$.pipe(
      ofType(AlertsActions.realtimeNewAlert),
      filter(({ alert }) => alert.alert_type !== AlertTypeEnum.Popup),
    ),
    ({ alert }) => {
      this.notifications.createAlertApiNotification(alert);
      this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
    },
  );

  /**
   * With canMarkAsRead the actions come in this order: decrement, markAsReadSuccess, then goToPage
   * if there is a link. forkJoin waits for both calls, so the page changes only after the mark has
   * been taken. Acting on another notification meanwhile makes switchMap let go of the first,
   * whose page then doesn't open.
   */
  readonly runNotificationDeeplink$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NotificationsActions.apiDrivenNotificationActioned),
      switchMap(({ id, customDeeplink, canMarkAsRead }) =>
        merge(
          canMarkAsRead ? of(AlertsActions.decrementNotificationsBadge()) : EMPTY,
          this.request(
            (appName) =>
              forkJoin([
                customDeeplink ? of(customDeeplink) : this.getLink(appName, id),
                canMarkAsRead ? this.alertsApi.markNotificationAsRead(appName, id) : of(undefined),
              ]),
            ([link]) =>
              canMarkAsRead
                ? [AlertsApiActions.markAsReadSuccess({ id: Number(id) }), ...openLink(link)]
                : openLink(link),
            ({ error }) => {
              this.toasts.failure(error);
              // The badge may have been lowered before the request failed, so the count is asked
              // for again instead of being raised by one.
              return AlertsActions.fetchUnreadNotificationCount();
            },
          ),
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false the events themselves would go to the store: notices are no actions,
   * and alerts$ would send realtimeNewAlert round in an endless loop.
   */
  private onEach<T>(event$: Observable<T>, show: (event: T) => unknown) {
    return createEffect(() => event$.pipe(tap(show)), { dispatch: false });
  }

  /** Nothing after a failure, so that the notification is marked as read all the same. */
  private getLink(appName: string, id: string): Observable<string | undefined> {
    return this.api.getNotificationDeeplink(appName, id).pipe(
      map(({ deeplink }) => deeplink),
      catchError((error: unknown) => {
        this.toasts.failure(error);
        // forkJoin needs a value from each source. EMPTY here would complete it at once without a
        // result, and markAsReadSuccess would never follow.
        return of(undefined);
      }),
    );
  }
}

/**
 * A missing link gives an empty list, which adds no action where the effect spreads or returns it.
 */
function openLink(link: string | undefined): Action[] {
  if (!link) return [];
  const { path, queryParams } = readLink(link);
  return [AppRoutingActions.goToPage({ urlSegments: [path], extras: { queryParams } })];
}
