import { createEntityAdapter } from '@ngrx/entity';
import { createFeature, createReducer, on } from '@ngrx/store';
import { NotificationsActions } from './notifications.actions';
import { InAppNotification } from './notifications.models';

const adapter = createEntityAdapter<InAppNotification>();

export const notificationsFeature = createFeature({
  name: 'notifications',
  reducer: createReducer(
    adapter.getInitialState(),
    on(NotificationsActions.showNotification, (state, { notification }) =>
      adapter.addOne(notification, state),
    ),
    on(NotificationsActions.dismissNotification, (state, { id }) => adapter.removeOne(id, state)),
  ),
  extraSelectors: ({ selectNotificationsState }) => adapter.getSelectors(selectNotificationsState),
});
