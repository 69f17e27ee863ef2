import { Session } from '../agenda.models';

export function isOnNow({ start, end }: Pick<Session, 'start' | 'end'>): boolean {
  const now = Date.now();
  return Date.parse(start) <= now && now < Date.parse(end);
}
