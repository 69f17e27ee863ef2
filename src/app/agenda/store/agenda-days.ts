import { getDayNumber, getDayStart, getNextDay } from '@core/i18n/zone-days';
import type { AppSettings } from '@core/store/app-settings.models';
import type { AgendaDateState } from '../agenda.models';

const HOUR = 60 * 60 * 1000;
/** No clock that people live by, from Hawaii to New Zealand, is as far ahead, or a day behind it. */
const EASTERN_EDGE = 13.5 * HOUR;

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

type Event = Pick<AppSettings, 'start' | 'end'>;

/** Whether the strip of days reaches it: from the first to the last day of the event, or of what takes place there. */
export function isWithinEvent(
  day: number,
  timezone: string,
  { start, end }: Event,
  startTimes: readonly string[],
): boolean {
  const times = startTimes.map(Date.parse).filter(Number.isFinite);
  const first = Math.min(Date.parse(start ?? '') || -Infinity, ...times);
  const last = Math.max(Date.parse(end ?? '') || Infinity, ...times);
  return day <= last && getNextDay(day, timezone) > first;
}

/**
 * The day that an address names, if it belongs to the event. The address may have been written while times were
 * shown in another zone: by somebody else, or before a flight. Then it means the date that began there at that
 * moment. That is the nearest midnight here, unless the two zones are more than half a day apart.
 */
export function readDay(
  moment: number | undefined,
  timezone: string,
  event: Event,
  startTimes: readonly string[],
): number | undefined {
  if (!moment) return undefined;
  const isMidnight = getMidnight(moment, timezone) === moment;
  const day = isMidnight ? moment : moveDay(moment + EASTERN_EDGE, 'utc', timezone);
  return isWithinEvent(day, timezone, event, startTimes) ? day : undefined;
}

export const createDateState = (date: number, timezone: string): AgendaDateState => ({
  date,
  startOfDay: new Date(date).toISOString(),
  endOfDay: new Date(getNextDay(date, timezone)).toISOString(),
  initialising: true,
  sessionsIds: [],
});
