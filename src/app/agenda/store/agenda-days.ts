import { getDayNumber, getDayStart, getNextDay } from '@core/i18n/zone-days';
import type { AgendaDateState } from '../agenda.models';

/**
 * How long after midnight, from Hawaii (10 hours behind UTC) to New Zealand (13 ahead), UTC has the same date as the
 * place itself. In milliseconds.
 */
const UNTIL_SAME_DATE = 13.5 * 60 * 60 * 1000;

// A day is told by its midnight in the zone that times are shown in, in milliseconds.

const getMidnight = (moment: number, timezone: string): number =>
  getDayStart(getDayNumber(moment, timezone), timezone);

/** The days on which something starts, in their order. */
export function getDays(startTimes: readonly string[], timezone: string): number[] {
  const days: number[] = [];
  let nextDay = -Infinity;
  for (const time of startTimes.map(Date.parse).sort((a, b) => a - b)) {
    if (!(time >= nextDay)) continue;
    days.push(getMidnight(time, timezone));
    nextDay = getNextDay(time, timezone);
  }
  return days;
}

/** Today or the next day with sessions; after the event its last one. */
export function getInitialDay(days: readonly number[], timezone: string): number {
  const today = getMidnight(Date.now(), timezone);
  return days.find((day) => day >= today) ?? days.at(-1) ?? today;
}

/** The same day of the calendar in another zone. */
export const moveDay = (day: number, from: string, to: string): number =>
  getDayStart(getDayNumber(day, from), to);

/** The day that an address names, by its midnight in the zone of whoever wrote it: the same date here. */
export const readDay = (midnight: number, timezone: string): number =>
  moveDay(midnight + UNTIL_SAME_DATE, 'utc', timezone);

export const createDateState = (date: number, timezone: string): AgendaDateState => ({
  date,
  startOfDay: new Date(date).toISOString(),
  endOfDay: new Date(getNextDay(date, timezone)).toISOString(),
  initialising: true,
  sessionsIds: [],
});
