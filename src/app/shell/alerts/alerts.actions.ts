/*
 * Defines three actions. The creators get camel case names, so 'Mark As Read' is dispatched as
 * `markAsRead` with its alert.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Alert } from '@shell/notifications/notifications.models';

export const AlertsActions = createActionGroup({
  source: 'Alerts',
  events: {
    'Mark As Read': props<{ alert: Alert }>(),
    /** One more unread entry of the inbox. */
    'Increment Notifications Badge': emptyProps(),
    'Decrement Notifications Badge': emptyProps(),
  },
});
