import { DAY, getDayNumber, getDayStart } from '@core/i18n/zone-days';
import type { AgendaDateState } from '../agenda.models';

const HOUR = 60 * 60 * 1000;
/** No clock that people live by, from Hawaii to New Zealand, is as far ahead, or a day behind it. */
const EASTERN_EDGE = 13.5 * HOUR;

// A day is told by its midnight in the zone that times are shown in, in milliseconds.

const getMidnight = (moment: number, timezone: string): number =>
  getDayStart(getDayNumber(moment, timezone), timezone);

export const getNextDay = (day: number, timezone: string): number =>
  getDayStart(getDayNumber(day, timezone) + 1, timezone);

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

/**
 * An address may have been written while times were shown in another zone: by somebody else, or before a flight.
 * Then it means the date that began there at that moment. That is the nearest midnight here, unless the two zones
 * are more than half a day apart.
 */
export const readDay = (moment: number, timezone: string): number =>
  getMidnight(moment, timezone) === moment ? moment : moveDay(moment + EASTERN_EDGE, 'utc', timezone);

export const createDateState = (date: number): AgendaDateState => ({
  date,
  startOfDay: new Date(date).toISOString(),
  endOfDay: new Date(date + DAY).toISOString(),
  initialising: true,
  sessionsIds: [],
});
