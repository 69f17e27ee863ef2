import { defer, fromEvent, merge, Observable, of, switchMap, take, timer } from 'rxjs';

/** In milliseconds. A timer that is set weeks ahead overflows, and fires at once. */
const LONGEST_WAIT = 60 * 60 * 1000;

/** Emits the time once it has come, and ends. */
export function whenItIs(time: number): Observable<number> {
  return defer(() => {
    const wait = time - Date.now();
    if (wait <= 0) return of(time);
    // Timers stand still while a device sleeps.
    const wakes = merge(timer(Math.min(wait, LONGEST_WAIT)), fromEvent(document, 'visibilitychange'));
    return wakes.pipe(
      take(1),
      switchMap(() => whenItIs(time)),
    );
  });
}
