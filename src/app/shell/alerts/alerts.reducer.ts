/*
 * Keeps the open tab, the unread count and the loaded alerts in one feature slice. The count
 * stands apart from the alerts: a server answer sets it outright, and single steps move it in
 * between. Starting the app, logging out or failing to refresh the token puts the whole slice back
 * to its start.
 */
import { createEntityAdapter, EntityState } from '@ngrx/entity';
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AuthenticationActions, AuthInterceptorActions } from '@auth/store/authentication.actions';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { AppCoreActions } from '@core/store/app-core.actions';
import { Alert } from '@shell/notifications/notifications.models';
import { AlertsActions, AlertsApiActions } from './alerts.actions';
import { AlertsTab } from './alerts.models';

interface AlertsState {
  /**
   * Undefined until the page is entered. Leaving the page doesn't clear it, and entering again
   * puts it back to Current.
   */
  currentTab: AlertsTab | undefined;
  /** Of the whole inbox, not only of its rows on screen. */
  unreadNotificationCount: number;
  /** The latest first. */
  alerts: EntityState<Alert>;
}

/**
 * Compares the starts as text, with the operands swapped for descending order. That matches the
 * order in time only while the strings share a format that sorts as text, such as ISO 8601 in one
 * time zone.
 */
const adapter = createEntityAdapter<Alert>({
  sortComparer: (a, b) => b.start.localeCompare(a.start),
});

const initialState: AlertsState = {
  currentTab: undefined,
  unreadNotificationCount: 0,
  alerts: adapter.getInitialState(),
};

/**
 * Stops at zero: a count of 3 goes down to 2, but 0 with a change of -1 stays 0.
 */
const addToCount = (state: AlertsState, change: 1 | -1): AlertsState => ({
  ...state,
  unreadNotificationCount: Math.max(0, state.unreadNotificationCount + change),
});

export const alertsFeature = createFeature({
  name: 'alerts',
  reducer: createReducer(
    initialState,
    on(
      AppCoreActions.initialiseApp,
      AuthenticationActions.logout,
      AuthInterceptorActions.refreshTokenFailure,
      (): AlertsState => initialState,
    ),
    on(AlertsActions.enterPage, (state): AlertsState => ({ ...state, currentTab: AlertsTab.Current })),
    on(AlertsActions.changeTab, (state, { newTab }): AlertsState => ({ ...state, currentTab: newTab })),
    on(AlertsActions.incrementNotificationsBadge, (state) => addToCount(state, 1)),
    on(AlertsActions.decrementNotificationsBadge, (state) => addToCount(state, -1)),
    on(AlertsActions.updateStoredNotificationCount, (state, { count }): AlertsState => ({
      ...state,
      unreadNotificationCount: count,
    })),
    on(AlertsActions.realtimeNewAlert, (state, { alert }): AlertsState => ({
      ...state,
      alerts: adapter.addOne(alert, state.alerts),
    })),
    on(AlertsApiActions.fetchAlertsSuccess, (state, { alerts }): AlertsState => ({
      ...state,
      alerts: adapter.upsertMany(alerts, state.alerts),
    })),
    on(AlertsApiActions.markAlertAsReadSuccess, (state, { alert: { id } }) =>
      // An alert that isn't held any more belongs to an earlier login.
      state.alerts.entities[id]
        ? addToCount(
            { ...state, alerts: adapter.updateOne({ id, changes: { read: true } }, state.alerts) },
            -1,
          )
        : state,
    ),
  ),
  // The filter keeps the adapter's order, on which the popups rely when they take the last one as
  // the earliest.
  extraSelectors: ({ selectAlerts }) => ({
    selectUnreadPopupAlerts: createSelector(adapter.getSelectors(selectAlerts).selectAll, (alerts) =>
      alerts.filter(({ read, alert_type }) => !read && alert_type === AlertTypeEnum.Popup),
    ),
  }),
});
