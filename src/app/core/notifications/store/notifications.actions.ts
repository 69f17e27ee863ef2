/*
 * Declares the steps of a toast's life and the outcomes of asking for web push. A click carries
 * just the id: the effects look the toast up, report it as actioned, and dismiss it in answer to
 * that.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { InAppNotification } from '../notifications.models';

export const NotificationsActions = createActionGroup({
  source: 'Notifications',
  events: {
    'Show Notification': props<{ notification: InAppNotification }>(),
    'Dismiss Notification': props<{ id: string }>(),
    'Notification Clicked': props<{ id: string }>(),
    'Notification Actioned': props<{ id: string }>(),
    'Api Driven Notification Actioned': props<{
      id: string;
      customDeeplink?: string;
      canMarkAsRead: boolean;
    }>(),
    'Request Web Push Permission': emptyProps(),
    'Subscribe To Web Push Notification Success': emptyProps(),
    'Subscribe To Web Push Notification Failure': props<{ error: unknown }>(),
  },
});
