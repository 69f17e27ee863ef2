import type { PlatformData } from '../seed/index.ts';
import type { Meeting } from '../seed/meetings.ts';

/** A single meeting, a series, or an occurrence: that has `orig_start`, and the id of its series. */
export type Occurrence = Meeting & { orig_start?: string };

const DAY = 24 * 60 * 60_000;
const LONGEST_SERIES = 366 * DAY;

/** Day of month, month and day of week in UTC; each "*", a number or a range. */
function fallsOn(pattern: string, date: Date): boolean {
  const values = [date.getUTCDate(), date.getUTCMonth() + 1, date.getUTCDay()];
  return pattern.split(' ').every((field, index) => {
    const [first, last = first] = field.split('-').map(Number);
    return field === '*' || (values[index] >= first && values[index] <= last);
  });
}

/** A series as its occurrences, any other meeting as itself. */
export function occurrencesOf(meeting: Meeting): Occurrence[] {
  const { is_recurring, recurrence_pattern, last_spawn_date } = meeting;
  if (!is_recurring || !recurrence_pattern) return [meeting];
  const first = Date.parse(meeting.start);
  const length = Date.parse(meeting.end) - first;
  const limit = last_spawn_date ? Date.parse(last_spawn_date) + DAY : first + LONGEST_SERIES;
  const occurrences: Occurrence[] = [];
  for (let time = first; time < limit; time += DAY) {
    const start = new Date(time).toISOString();
    const { cancelled, ...changes } = meeting.occurrences?.[start] ?? {};
    if (cancelled || !fallsOn(recurrence_pattern, new Date(time))) continue;
    occurrences.push({
      ...meeting,
      start,
      end: new Date(time + length).toISOString(),
      ...changes,
      orig_start: start,
    });
  }
  return occurrences;
}

export const responseOf = (meeting: Meeting, person: number) =>
  meeting.invited_users.find(({ id }) => id === person)?.response;

/** What a person has accepted, unless all the others have yet to or won't. */
export function agreedMeetings(data: PlatformData, app: string, person: number): Occurrence[] {
  return data.meetings
    .filter((meeting) => meeting.app === app)
    .flatMap(occurrencesOf)
    .filter((meeting) => {
      const others = meeting.invited_users.filter(({ id }) => id !== person);
      const hasCompany = others.length === 0 || others.some(({ response }) => response === 'ACCEPTED');
      return responseOf(meeting, person) === 'ACCEPTED' && hasCompany;
    });
}
