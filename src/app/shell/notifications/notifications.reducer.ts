/*
 * Holds the toasts on show. A new one goes to the end, but one whose id is already there changes
 * nothing: the first stays and the same state object is returned. Dismissing an unknown id removes
 * nothing.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { NotificationsActions } from './notifications.actions';
import { InAppNotification } from './notifications.models';

interface NotificationsState {
  /** The oldest first. */
  toasts: InAppNotification[];
}

export const notificationsFeature = createFeature({
  name: 'notifications',
  reducer: createReducer<NotificationsState>(
    { toasts: [] },
    on(NotificationsActions.showNotification, (state, { notification }): NotificationsState =>
      state.toasts.some(({ id }) => id === notification.id)
        ? state
        : { toasts: [...state.toasts, notification] },
    ),
    on(NotificationsActions.dismissNotification, ({ toasts }, { id }): NotificationsState => ({
      toasts: toasts.filter((toast) => toast.id !== id),
    })),
  ),
});
