/*
 * Stands between the toast state and those who use it: they read toasts as observables and send
 * actions through it, without knowing how the state is laid out.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { map, Observable } from 'rxjs';
import { InAppNotification } from '../notifications.models';
import { notificationsFeature } from './notifications.reducer';

@Injectable({ providedIn: 'root' })
export class NotificationsFacadeService {
  private readonly store = inject(Store);

  /** The toasts on screen, the oldest first. */
  getNotifications(): Observable<InAppNotification[]> {
    return this.store.select(notificationsFeature.selectToasts);
  }

  /**
   * Undefined while no toast on screen has this id. It stays live and emits at every change of the
   * list.
   */
  getNotification(id: string): Observable<InAppNotification | undefined> {
    return this.getNotifications().pipe(map((toasts) => toasts.find((toast) => toast.id === id)));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
