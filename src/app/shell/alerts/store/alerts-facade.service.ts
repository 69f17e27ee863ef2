/*
 * Offers the alerts' state as streams, and a way to dispatch, to callers that then need neither
 * the selectors nor the store. Each stream starts with the current value and goes on with changed
 * ones.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { Alert, AlertsTab } from '../alerts.models';
import { alertsFeature } from './alerts.reducer';

@Injectable({ providedIn: 'root' })
export class AlertsFacadeService {
  private readonly store = inject(Store);

  getCurrentTab(): Observable<AlertsTab | undefined> {
    return this.store.select(alertsFeature.selectCurrentTab);
  }

  /** The latest first. */
  getUnreadPopupAlerts(): Observable<Alert[]> {
    // Any change to the held alerts emits a new array, even with the same popups in it.
    return this.store.select(alertsFeature.selectUnreadPopupAlerts);
  }

  getUnreadAlertCount(): Observable<number> {
    return this.store.select(alertsFeature.selectUnreadNotificationCount);
  }

  /** The number on the toolbar's bell and on the app's icon. */
  getBadgeNumber(): Observable<number> {
    return this.getUnreadAlertCount();
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
