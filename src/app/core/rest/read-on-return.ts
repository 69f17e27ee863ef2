import { HttpErrorResponse } from '@angular/common/http';
import { fromEvent, MonoTypeOperatorFunction, race, retry, throwError, timer } from 'rxjs';

/** In some browsers the page stays on screen, without what it was loading, until the other site has answered. */
const LONGEST_DEPARTURE_MS = 10_000;

let departedAt = -Infinity;
window.addEventListener('beforeunload', () => (departedAt = Date.now()));

/**
 * The browser aborts what a page still loads when somebody sets out for another site. That is no failure: it is read
 * again for who comes back, or has stayed after all, as for a download.
 */
export function readOnReturn<T>(): MonoTypeOperatorFunction<T> {
  return retry({
    delay: (error: unknown) => {
      const isAnswered = error instanceof HttpErrorResponse && error.status > 0;
      const wait = departedAt + LONGEST_DEPARTURE_MS - Date.now();
      return isAnswered || wait <= 0
        ? throwError(() => error)
        : race(fromEvent(window, 'pageshow'), timer(wait));
    },
  });
}
