import { DateTime } from 'luxon';
import { AgendaDateState } from '../agenda.models';

const DAY = 24 * 60 * 60 * 1000;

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
 * An address may have been written while times were shown in another zone, such as before logging in. Where it
 * names a midnight of the device's own, that date is meant.
 */
export const readDay = (moment: number, timezone: string): number =>
  moveDay(moment, getMidnight(moment, 'local') === moment ? 'local' : timezone, timezone);

export const createDateState = (date: number): AgendaDateState => ({
  date,
  startOfDay: new Date(date).toISOString(),
  endOfDay: new Date(date + DAY).toISOString(),
  initialising: true,
  sessionsIds: [],
});
