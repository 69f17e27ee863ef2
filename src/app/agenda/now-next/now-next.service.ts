import { Injectable } from '@angular/core';
import { NowNextItem, NowNextResponse } from './now-next.models';

const IMMINENT_MS = 5 * 60_000;

/** Decides what to offer at the end of a session. */
@Injectable({ providedIn: 'root' })
export class NowNextService {
  /** One item where there is little doubt about what somebody wants to see next, all of them otherwise. */
  getNextItems({ scheduled_items: scheduled, sessions }: NowNextResponse): NowNextItem[] {
    if (scheduled.length === 1) return scheduled;
    const [imminent] = [this.getImminentItems(scheduled), this.getImminentItems(sessions)].filter(
      ({ length }) => length > 0,
    );
    if (imminent?.length === 1) return imminent;
    // The module lists what somebody has booked as well.
    const booked = scheduled.map(({ session }) => session?.id);
    return [...scheduled, ...sessions.filter(({ session }) => !session || !booked.includes(session.id))];
  }

  getImminentItems(items: readonly NowNextItem[]): NowNextItem[] {
    const limit = Date.now() + IMMINENT_MS;
    return items.filter(({ start }) => Date.parse(start) <= limit);
  }
}
