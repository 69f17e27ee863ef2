import { Session } from '../agenda.models';
import { injectTicks } from '../when-it-is';

type Times = Pick<Session, 'start' | 'end'>;

export function isOnNow({ start, end }: Times): boolean {
  const now = Date.now();
  return Date.parse(start) <= now && now < Date.parse(end);
}

/** `isOnNow` for a template, which is drawn again whenever one of the sessions starts or ends. */
export function injectIsOnNow(sessions: () => readonly Times[]): typeof isOnNow {
  const ticks = injectTicks(() => sessions().flatMap(({ start, end }) => [start, end]));
  return (session) => {
    ticks();
    return isOnNow(session);
  };
}
