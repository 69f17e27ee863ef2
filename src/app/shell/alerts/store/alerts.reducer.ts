/*
 * Holds the alerts and the count of unread notifications. Alerts that arrive in realtime or by a
 * fetch are merged with the rows already held, one row per id, instead of replacing them. The
 * count lives apart from the rows: marking an alert as read changes its row alone, and the count
 * moves by its own actions. A change of person drops both.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AlertTypeEnum } from '@core/api-model/alert.enums';
import { AppCoreActions } from '@core/store/app-core.actions';
import { Alert, AlertsTab } from '../alerts.models';
import { AlertsActions, AlertsApiActions } from './alerts.actions';

interface AlertsState {
  currentTab: AlertsTab | undefined;
  /** Of the whole inbox, not only of its rows on screen. */
  unreadNotificationCount: number;
  /** The latest first. */
  alerts: Alert[];
}

const initialState: AlertsState = {
  currentTab: undefined,
  unreadNotificationCount: 0,
  alerts: [],
};

/**
 * Stops at 0, so a decrement that comes before the count is known leaves max(0, 0 - 1) = 0 instead
 * of -1.
 */
const addToCount = (state: AlertsState, change: 1 | -1): AlertsState => ({
  ...state,
  unreadNotificationCount: Math.max(0, state.unreadNotificationCount + change),
});

/** Of two with one id, the later in the list counts. */
const withAlerts = (state: AlertsState, alerts: Alert[]): AlertsState => ({
  ...state,
  alerts: [...new Map(alerts.map((alert) => [alert.id, alert])).values()].sort((a, b) =>
    (b.start ?? '').localeCompare(a.start ?? ''),
  ),
});

/**
 * A fetch lines up held rows, answer, held read rows. With id 1 held as read and fetched as
 * unread, the last of the three is the read one and wins; a held unread row takes the answer's
 * version. A realtime alert goes in front, so a row already held under its id wins over it.
 */
export const alertsFeature = createFeature({
  name: 'alerts',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.personChanged, (): AlertsState => initialState),
    on(AlertsActions.enterPage, (state): AlertsState => ({ ...state, currentTab: AlertsTab.Current })),
    on(AlertsActions.changeTab, (state, { newTab }): AlertsState => ({ ...state, currentTab: newTab })),
    on(AlertsActions.incrementNotificationsBadge, (state) => addToCount(state, 1)),
    on(AlertsActions.decrementNotificationsBadge, (state) => addToCount(state, -1)),
    on(AlertsActions.updateStoredNotificationCount, (state, { count }): AlertsState => ({
      ...state,
      unreadNotificationCount: count,
    })),
    on(AlertsActions.realtimeNewAlert, (state, { alert }) => withAlerts(state, [alert, ...state.alerts])),
    // What has been read here stays so, as the answer may be older than that.
    on(AlertsApiActions.fetchAlertsSuccess, (state, { alerts }) =>
      withAlerts(state, [...state.alerts, ...alerts, ...state.alerts.filter(({ read }) => read)]),
    ),
    on(AlertsApiActions.markAlertAsReadSuccess, (state, { alert: { id } }): AlertsState => ({
      ...state,
      alerts: state.alerts.map((alert) => (alert.id === id ? { ...alert, read: true } : alert)),
    })),
  ),
  extraSelectors: ({ selectAlerts }) => ({
    selectUnreadPopupAlerts: createSelector(selectAlerts, (alerts) =>
      alerts.filter(({ read, alert_type }) => !read && alert_type === AlertTypeEnum.Popup),
    ),
  }),
});
