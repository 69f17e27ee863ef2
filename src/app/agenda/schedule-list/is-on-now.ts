import { DOCUMENT, effect, inject, Signal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { Session } from '../agenda.models';

type Times = Pick<Session, 'start' | 'end'>;

/** In milliseconds. A timer that is set weeks ahead overflows, and fires at once. */
const LONGEST_WAIT = 60 * 60 * 1000;

export function isOnNow({ start, end }: Times): boolean {
  const now = Date.now();
  return Date.parse(start) <= now && now < Date.parse(end);
}

/** Counts on whenever one of those moments has come, so that whoever reads it is drawn again. */
export function injectTicks(moments: () => readonly string[]): Signal<number> {
  const ticks = signal(0);
  const tick = () => ticks.update((count) => count + 1);

  effect((onCleanup) => {
    ticks();
    const now = Date.now();
    const waits = moments()
      .map((moment) => Date.parse(moment) - now)
      .filter((wait) => wait > 0);
    const timer = setTimeout(tick, Math.min(LONGEST_WAIT, ...waits));
    onCleanup(() => clearTimeout(timer));
  });
  // Timers stand still while a device sleeps.
  fromEvent(inject(DOCUMENT), 'visibilitychange').pipe(takeUntilDestroyed()).subscribe(tick);

  return ticks.asReadonly();
}

/** `isOnNow` for a template, which is drawn again whenever one of the sessions starts or ends. */
export function injectIsOnNow(sessions: () => readonly Times[]): typeof isOnNow {
  const ticks = injectTicks(() => sessions().flatMap(({ start, end }) => [start, end]));
  return (session) => {
    ticks();
    return isOnNow(session);
  };
}
