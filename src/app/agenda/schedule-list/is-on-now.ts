import { effect, Signal, signal } from '@angular/core';
import { Session } from '../agenda.models';
import { whenItIs } from '../when-it-is';

type Times = Pick<Session, 'start' | 'end'>;

export function isOnNow({ start, end }: Times): boolean {
  const now = Date.now();
  return Date.parse(start) <= now && now < Date.parse(end);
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

/** `isOnNow` for a template, which is drawn again whenever one of the sessions starts or ends. */
export function injectIsOnNow(sessions: () => readonly Times[]): typeof isOnNow {
  const ticks = injectTicks(() => sessions().flatMap(({ start, end }) => [start, end]));
  return (session) => {
    ticks();
    return isOnNow(session);
  };
}
