/*
 * Turns the window's online and offline events into one flag that all subscribers share. The first
 * subscription reads the browser's present state, which raises no toast; only the events do. The
 * toasts are raised ahead of the check for changes, so a repeated event shows its message again
 * although the flag stays silent.
 */
import { inject, Injectable } from '@angular/core';
import {
  defer,
  distinctUntilChanged,
  fromEvent,
  map,
  merge,
  Observable,
  shareReplay,
  startWith,
  tap,
} from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { WindowToken } from './window.token';

/**
 * shareReplay(1) doesn't count subscribers, so the listeners and their toasts outlast the last
 * one.
 */
@Injectable({ providedIn: 'root' })
export class NetworkStatusService {
  private readonly window = inject(WindowToken);
  private readonly toasts = inject(ToastService);

  /** From the first subscription on, every change is also told in a toast, in place of the former. */
  readonly isOffline$: Observable<boolean> = defer(() =>
    merge(
      fromEvent(this.window, 'online').pipe(
        tap(() => this.toasts.dismiss('offline')),
        tap(() => this.toasts.success('PWA_ONLINE_TOAST', { id: 'online' })),
        map(() => false),
      ),
      fromEvent(this.window, 'offline').pipe(
        tap(() => this.toasts.dismiss('online')),
        tap(() => this.toasts.error('PWA_OFFLINE_TOAST', { id: 'offline' })),
        map(() => true),
      ),
    ).pipe(startWith(!this.window.navigator.onLine)),
  ).pipe(distinctUntilChanged(), shareReplay(1));
}
