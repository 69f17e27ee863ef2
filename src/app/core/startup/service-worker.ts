/*
 * Holds back the registration of the service worker until the start-up configuration has loaded
 * and says that the PWA is on; with it off, `whenConfigured` emits nothing.
 */
import { ApplicationRef, EnvironmentProviders, inject } from '@angular/core';
import { provideServiceWorker } from '@angular/service-worker';
import { filter, from, Observable, race, switchMap, timer } from 'rxjs';
import { AppConfigService } from './app-config.service';
import { environment } from './environment';

/**
 * Limits the wait for a stable app, which might never come, for example while an interval keeps
 * running.
 */
const LATEST_REGISTRATION_MS = 30_000;

/** Whether there is a service worker is known only after the start-up configuration. */
export function provideConfiguredServiceWorker(): EnvironmentProviders {
  return provideServiceWorker('/ngsw-worker.js', { registrationStrategy: whenConfigured });
}

function whenConfigured(): Observable<unknown> {
  const app = inject(ApplicationRef);
  return from(inject(AppConfigService).loadAppConfig()).pipe(
    filter(() => environment.PWA_ENABLED),
    switchMap(() => race(app.whenStable(), timer(LATEST_REGISTRATION_MS))),
  );
}
