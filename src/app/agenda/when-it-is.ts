import { effect, Signal, signal } from '@angular/core';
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

/** Counts on whenever one of those moments has come, so that whoever reads it is drawn again. */
export function injectTicks(moments: () => readonly string[]): Signal<number> {
  const ticks = signal(0);
  effect((onCleanup) => {
    ticks();
    const now = Date.now();
    const ahead = moments()
      .map((moment) => Date.parse(moment))
      .filter((time) => time > now);
    if (!ahead.length) return;
    const wait = whenItIs(Math.min(...ahead)).subscribe(() => ticks.update((count) => count + 1));
    onCleanup(() => wait.unsubscribe());
  });

  return ticks.asReadonly();
}
