import { DateTime } from 'luxon';
import { getDayBounds } from '../calendar/calendar-items';

// A day is told by its midnight in the zone that times are shown in, as an ISO text in UTC.

/** The day of a moment, or of a date without a zone. Nothing for any other text. */
export const getDay = (date: string, timezone: string): string | undefined =>
  getMidnight(DateTime.fromISO(date, { zone: timezone }));

/** The days of those moments, each once and in their order. */
export function getDates(dates: readonly string[], timezone: string): string[] {
  const days = dates.map((date) => getDay(date, timezone)).filter((day) => day !== undefined);
  return [...new Set(days)].sort();
}

/** Today or the next day with something on; after the event its last one. */
export function getInitialDate(days: readonly string[], timezone: string): string {
  const today = getMidnight(DateTime.now().setZone(timezone))!;
  return days.find((day) => day >= today) ?? days.at(-1) ?? today;
}

/** The last second of a day. */
export const getEndOfDay = (day: string): string =>
  new Date(Date.parse(getDayBounds(day).end) - 1000).toISOString();

const getMidnight = (moment: DateTime): string | undefined =>
  moment.startOf('day').toUTC().toISO() ?? undefined;
