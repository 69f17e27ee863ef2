import { DOCUMENT, effect, inject, signal } from '@angular/core';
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

/** `isOnNow` for a template, which is drawn again whenever one of the sessions starts or ends. */
export function injectIsOnNow(sessions: () => readonly Times[]): typeof isOnNow {
  const ticks = signal(0);
  const tick = () => ticks.update((count) => count + 1);

  effect((onCleanup) => {
    ticks();
    const now = Date.now();
    const waits = sessions()
      .flatMap(({ start, end }) => [Date.parse(start) - now, Date.parse(end) - now])
      .filter((wait) => wait > 0);
    const timer = setTimeout(tick, Math.min(LONGEST_WAIT, ...waits));
    onCleanup(() => clearTimeout(timer));
  });
  // Timers stand still while a device sleeps.
  fromEvent(inject(DOCUMENT), 'visibilitychange').pipe(takeUntilDestroyed()).subscribe(tick);

  return (session) => {
    ticks();
    return isOnNow(session);
  };
}
