/*
 * Makes three accepted meetings between persons 1 and 2, placed relative to the seed's clock, one
 * of them with an empty subject.
 */
import type { SeedContext } from './context.ts';

/** A meeting that attendees have agreed on. */
export interface Meeting {
  id: number;
  app: string;
  /** Who asked for it. */
  owner_id: number;
  subject: string;
  start: string;
  end: string;
  invited_users: { id: number; response: 'RECEIVED' | 'ACCEPTED' | 'REJECTED' | 'TENTATIVE' }[];
}

const HALF_HOUR = 30 * 60_000;

export function createMeetings({ at }: SeedContext): Meeting[] {
  const meeting = (id: number, subject: string, startsIn: number, minutes: number): Meeting => {
    // Rounds up to the next full or half hour: 10:10 becomes 10:30, while 10:30 stays. The end is
    // counted from the rounded start, so 45 minutes still last 45.
    const start = Math.ceil(Date.parse(at({ hours: startsIn })) / HALF_HOUR) * HALF_HOUR;
    return {
      id,
      app: 'demo',
      owner_id: 1,
      subject,
      start: new Date(start).toISOString(),
      end: new Date(start + minutes * 60_000).toISOString(),
      invited_users: [1, 2].map((person) => ({ id: person, response: 'ACCEPTED' })),
    };
  };
  return [
    meeting(1, 'A pilot for the south quay', 1, 30),
    meeting(2, '', 2, 15),
    meeting(3, 'Follow-up over coffee', 25, 45),
  ];
}
