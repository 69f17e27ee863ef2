/*
 * Declares the actions by which the page, the effects and the reducer talk to each other. Effects
 * turn requests of the first group into outcomes of the second, and the reducer listens to both.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Alert, AlertsTab } from '../alerts.models';

/**
 * Creator names derive from these keys: "Mark As Read" becomes markAsRead, so rewording a key
 * renames its creator.
 */
export const AlertsActions = createActionGroup({
  source: 'Alerts',
  events: {
    'Enter Page': emptyProps(),
    'Leave Page': emptyProps(),
    'Change Tab': props<{ newTab: AlertsTab }>(),
    /** One more unread entry of the inbox. */
    'Increment Notifications Badge': emptyProps(),
    'Decrement Notifications Badge': emptyProps(),
    'Update Stored Notification Count': props<{ count: number }>(),
    'Fetch Unread Notification Count': emptyProps(),
    'Fetch Alerts': emptyProps(),
    'Realtime New Alert': props<{ alert: Alert }>(),
    'Mark As Read': props<{ alert: Alert }>(),
  },
});

/**
 * Both outcomes of marking an alert carry the alert itself, by whose id a waiting popup recognises
 * its own.
 */
export const AlertsApiActions = createActionGroup({
  source: 'Alerts Api',
  events: {
    'Fetch Alerts Success': props<{ alerts: Alert[] }>(),
    'Fetch Alerts Failure': props<{ error: HttpErrorResponse }>(),
    'Archive Success': emptyProps(),
    'Archive All Success': emptyProps(),
    'Unarchive Success': emptyProps(),
    /** An entry of the inbox was read. */
    'Mark As Read Success': props<{ id: number }>(),
    'Mark Alert As Read Success': props<{ alert: Alert }>(),
    'Mark All As Read Success': emptyProps(),
    'Mark As Read Failure': props<{ alert: Alert; error: HttpErrorResponse }>(),
  },
});
