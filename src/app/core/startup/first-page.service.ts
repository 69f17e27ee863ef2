import { ApplicationRef, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationError, Router } from '@angular/router';
import { filter, firstValueFrom, from, race, switchMap, timer } from 'rxjs';

const LATEST_MS = 30_000;
const LONGEST_WAIT_FOR_ANSWERS_MS = 3000;

/** Keeps what nobody waits for out of the way of the start. */
@Injectable({ providedIn: 'root' })
export class FirstPageService {
  private readonly app = inject(ApplicationRef);
  private readonly router = inject(Router);

  /** Settled once the first page stands and the browser has a moment to spare. */
  readonly shown = this.settle(LATEST_MS);
  /** The same, but a slow answer doesn't hold it up: for calls and alerts, which nobody should miss. */
  readonly opened = this.settle(LONGEST_WAIT_FOR_ANSWERS_MS);

  private settle(longestWait: number): Promise<void> {
    const opened$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd || event instanceof NavigationError),
      switchMap(() => race(from(this.app.whenStable()), timer(longestWait))),
    );
    return firstValueFrom(race(opened$, timer(LATEST_MS))).then(waitForIdleBrowser);
  }
}

function waitForIdleBrowser(): Promise<void> {
  return new Promise((resolve) => {
    // Safari doesn't tell.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve(), { timeout: 2000 });
    else setTimeout(resolve);
  });
}
