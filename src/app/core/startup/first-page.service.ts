import { ApplicationRef, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { filter, firstValueFrom, race, switchMap, timer } from 'rxjs';

const LATEST_MS = 30_000;

/** Keeps what nobody waits for out of the way of the start. */
@Injectable({ providedIn: 'root' })
export class FirstPageService {
  private readonly app = inject(ApplicationRef);
  private readonly router = inject(Router);

  /** Settled once the first page stands and the browser has a moment to spare. */
  readonly shown = firstValueFrom(
    race(
      this.router.events.pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
        switchMap(() => this.app.whenStable()),
      ),
      timer(LATEST_MS),
    ),
  ).then(waitForIdleBrowser);
}

function waitForIdleBrowser(): Promise<void> {
  return new Promise((resolve) => {
    // Safari doesn't tell.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 2000 });
    else setTimeout(resolve);
  });
}
