// The calendar in a time zone, without Luxon: that would be a third of all that the agenda's page has to load.
// A day's number counts the dates since 1 January 1970, so that days are added and compared as numbers.
import { getTimezoneOffset } from './timezone-offset';

const MINUTE = 60 * 1000;
const DAY = 24 * 60 * MINUTE;

/** Like `Date`, all of these answer what is no moment with `NaN`. */
function getOffset(moment: number, timezone: string): number {
  const date = new Date(moment);
  return Number.isNaN(date.getTime()) ? NaN : getTimezoneOffset(timezone, date) * MINUTE;
}

/** The date that the zone has at a moment. */
export const getDayNumber = (moment: number, timezone: string): number =>
  Math.floor((moment + getOffset(moment, timezone)) / DAY);

/** The same for an ISO text; one that names no offset is meant in that zone. */
export const readDayNumber = (text: string, timezone: string): number =>
  /T.*[Z+-]/.test(text) ? getDayNumber(Date.parse(text), timezone) : Date.parse(text.slice(0, 10)) / DAY;

/** The first moment of a date. Where the clocks change at midnight, there may be none of that, or two. */
export function getDayStart(day: number, timezone: string): number {
  const [before, after] = [day - 1, day + 1].map((near) => day * DAY - getOffset(near * DAY, timezone));
  if (before === after) return before;
  const earlier = Math.min(before, after);
  return getDayNumber(earlier, timezone) === day ? earlier : Math.max(before, after);
}

/** The moment at which the day of another moment ends. It is 23, 24 or 25 hours long. */
export const getNextDay = (moment: number, timezone: string): number =>
  getDayStart(getDayNumber(moment, timezone) + 1, timezone);

/** The first moment of a date as the zone's clocks show it: "2024-05-03T00:00:00.000+02:00". */
export function writeDayStart(day: number, timezone: string): string {
  const start = getDayStart(day, timezone);
  const offset = getOffset(start, timezone);
  const clock = new Date(start + offset).toISOString();
  const hours = new Date(Math.abs(offset)).toISOString().slice(11, 16);
  return offset ? clock.replace('Z', (offset < 0 ? '-' : '+') + hours) : clock;
}
