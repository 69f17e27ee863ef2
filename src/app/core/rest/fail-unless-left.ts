import { HttpErrorResponse } from '@angular/common/http';
import { catchError, MonoTypeOperatorFunction, switchMap, throwError, timer } from 'rxjs';

/** In some browsers the page stays on screen, without what it was loading, until the other site has answered. */
const LONGEST_DEPARTURE_MS = 10_000;

let departedAt = -Infinity;
window.addEventListener('beforeunload', () => (departedAt = Date.now()));

/**
 * The browser aborts what a page still loads when somebody sets out for another site. That is no failure, and would
 * be seen by who comes back. After a download, for which nobody leaves, it is told later.
 */
export function failUnlessLeft<T>(): MonoTypeOperatorFunction<T> {
  return catchError((error: unknown) => {
    const failure = throwError(() => error);
    const isAnswered = error instanceof HttpErrorResponse && error.status > 0;
    const wait = departedAt + LONGEST_DEPARTURE_MS - Date.now();
    return isAnswered || wait <= 0 ? failure : timer(wait).pipe(switchMap(() => failure));
  });
}
