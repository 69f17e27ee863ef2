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
    // The next person must not read what the former was told. Silent toasts tell of what was just done, such as a
    // logout, and stay.
    on(AppCoreActions.initialiseApp, AppCoreActions.personChanged, ({ toasts }): NotificationsState => ({
      toasts: toasts.filter(({ silent }) => silent),
    })),
  ),
});
