import { DateTime } from 'luxon';
import { AgendaDateState } from '../agenda.models';

const HOUR = 60 * 60 * 1000;
const DAY = 24 * HOUR;
/** No clock that people live by, from Hawaii to New Zealand, is as far ahead, or a day behind it. */
const EASTERN_EDGE = 13.5 * HOUR;

// A day is told by its midnight in the zone that times are shown in, in milliseconds.

const getMidnight = (moment: number, timezone: string): number =>
  DateTime.fromMillis(moment, { zone: timezone }).startOf('day').toMillis();

/** The days on which something starts, in their order. */
export function getDays(startTimes: readonly string[], timezone: string): number[] {
  const days: number[] = [];
  let nextDay = -Infinity;
  for (const time of startTimes.map(Date.parse).sort((a, b) => a - b)) {
    if (!(time >= nextDay)) continue;
    const midnight = DateTime.fromMillis(time, { zone: timezone }).startOf('day');
    days.push(midnight.toMillis());
    nextDay = midnight.plus({ days: 1 }).toMillis();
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
  DateTime.fromMillis(day, { zone: from }).setZone(to, { keepLocalTime: true }).startOf('day').toMillis();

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
