import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { InAppNotification } from '../notifications.models';
import { NotificationsActions } from './notifications.actions';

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
    // What was told to the one person is not for the next; a word on what has just been done is for both.
    on(AppCoreActions.initialiseApp, AppCoreActions.personChanged, ({ toasts }): NotificationsState => ({
      toasts: toasts.filter(({ silent }) => silent),
    })),
  ),
});
