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

/** Such as on what somebody has just done. */
const isPlainWord = ({ silent, action, buttons }: InAppNotification): boolean =>
  !!silent && !action && !buttons;

const textOf = ({ title, message, translateParams }: InAppNotification): string =>
  JSON.stringify([title, message, translateParams]);

/** Who archives one alert after the other would soon press on the words about the first ones. */
const repeats = (toast: InAppNotification, added: InAppNotification): boolean =>
  isPlainWord(toast) && isPlainWord(added) && textOf(toast) === textOf(added);

function add(toasts: InAppNotification[], added: InAppNotification): InAppNotification[] {
  const others = toasts.filter((toast) => !repeats(toast, added));
  const alike = others.filter((toast) => kindOf(toast) === kindOf(added));
  const tooMany = alike.slice(0, -(MOST_OF_A_KIND - 1));
  return [...others.filter((toast) => !tooMany.includes(toast)), added];
}

/** Such as that an account was deleted. All else is about one login. */
const outlivesLogin = (toast: InAppNotification): boolean =>
  isPlainWord(toast) && toast.message !== 'ERROR_APP_FAILED';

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
