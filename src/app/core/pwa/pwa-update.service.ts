/*
 * Turns the service worker's events into a flag that starts as false and, once a version is ready,
 * stays true even after listening has stopped.
 */
import { inject, Injectable } from '@angular/core';
import { SwUpdate } from '@angular/service-worker';
import { BehaviorSubject, filter, Subscription } from 'rxjs';
import { WindowToken } from '@core/services/window.token';

/** Tells when a newer version of the client lies ready, and changes to it. */
@Injectable({ providedIn: 'root' })
export class PwaUpdateService {
  private readonly updates = inject(SwUpdate, { optional: true });
  private readonly window = inject(WindowToken);

  private readonly updateAvailable = new BehaviorSubject(false);
  private versions?: Subscription;

  readonly updateAvailable$ = this.updateAvailable.asObservable();

  listenForUpdates(): void {
    if (!this.updates?.isEnabled) return;
    // A repeated call replaces the earlier subscription, so that only one is open at a time.
    this.stopListeningForUpdates();
    this.versions = this.updates.versionUpdates
      .pipe(filter(({ type }) => type === 'VERSION_READY'))
      .subscribe(() => this.updateAvailable.next(true));
  }

  stopListeningForUpdates(): void {
    this.versions?.unsubscribe();
  }

  async updateApp(): Promise<void> {
    // Without a service worker the page just reloads; if the activation fails, the reload is
    // skipped and the caller gets the error.
    await this.updates?.activateUpdate();
    this.window.location.reload();
  }
}
