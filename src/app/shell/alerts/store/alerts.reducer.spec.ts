/*
 * Checks that a fetched list doesn't undo a read mark: the same unread answer is reduced before
 * and after the alert is marked as read, and the single row left must be read.
 */
import { Action } from '@ngrx/store';
import { Alert } from '../alerts.models';
import { AlertsApiActions } from './alerts.actions';
import { alertsFeature } from './alerts.reducer';

it('keeps what has been read, though an older answer comes after it', () => {
  const alert = { id: 1, read: false } as Alert;
  const fetched = AlertsApiActions.fetchAlertsSuccess({ alerts: [alert] });
  const actions: Action[] = [fetched, AlertsApiActions.markAlertAsReadSuccess({ alert }), fetched];

  const { reducer } = alertsFeature;
  const state = actions.reduce<ReturnType<typeof reducer> | undefined>(reducer, undefined);

  expect(state?.alerts).toEqual([{ ...alert, read: true }]);
});
