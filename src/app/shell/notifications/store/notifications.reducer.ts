import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { InAppNotification } from '../notifications.models';
import { NotificationsActions } from './notifications.actions';

interface NotificationsState {
  /** The oldest first. */
  toasts: InAppNotification[];
}

/** More would cover a phone's screen. */
const MOST_OF_A_KIND = 3;

/** Others' news pushes out neither a word on what somebody has just done nor what waits for a press. */
const kindOf = ({ duration, silent }: InAppNotification): string =>
  duration === 0 ? 'waiting' : silent ? 'own' : 'news';

function add(toasts: InAppNotification[], added: InAppNotification): InAppNotification[] {
  const alike = toasts.filter((toast) => kindOf(toast) === kindOf(added));
  const tooMany = alike.slice(0, -(MOST_OF_A_KIND - 1));
  return [...toasts.filter((toast) => !tooMany.includes(toast)), added];
}

/** A plain word on what somebody has just done, such as deleting their account. All else is about one login. */
const outlivesLogin = ({ silent, action, buttons, message }: InAppNotification): boolean =>
  !!silent && !action && !buttons && message !== 'ERROR_APP_FAILED';

export const notificationsFeature = createFeature({
  name: 'notifications',
  reducer: createReducer<NotificationsState>(
    { toasts: [] },
    on(NotificationsActions.showNotification, (state, { notification }): NotificationsState =>
      state.toasts.some(({ id }) => id === notification.id)
        ? state
        : { toasts: add(state.toasts, notification) },
    ),
    on(NotificationsActions.dismissNotification, ({ toasts }, { id }): NotificationsState => ({
      toasts: toasts.filter((toast) => toast.id !== id),
    })),
    on(AppCoreActions.initialiseApp, AppCoreActions.personChanged, ({ toasts }): NotificationsState => ({
      toasts: toasts.filter(outlivesLogin),
    })),
  ),
});
