import { DateTime } from 'luxon';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { DaySpan } from '../meeting-booking-api.service';
import { BlockedRange, MeetingSlot, MeetingTimeRange } from '../meetings.models';

export const DEFAULT_SEGMENT_LENGTH = 10;
const END_OF_DAY = '23:59';

export const today = (): string => DateTime.now().toISODate();

/** The day of the device's calendar on which an instant falls. */
export const toDay = (instant: string): string => DateTime.fromISO(instant).toISODate() ?? '';

/** A time of day is set on its date and not added to midnight, which is an hour off when clocks change. */
export const atTime = (date: string, time: string): DateTime => DateTime.fromISO(`${date}T${time}`);

/** A meeting that somebody booked in another zone may run across this device's midnight. */
export function toInterval(date: string, range: MeetingTimeRange): Record<'start' | 'end', DateTime> {
  const [start, end] = [atTime(date, range.start), atTime(date, range.end)];
  return { start, end: end > start ? end : end.plus({ days: 1 }) };
}

export const toInstant = (moment: DateTime): string => moment.toUTC().toISO()!;

/** In Latin digits whatever the browser's language, as these texts are compared and read again. */
export const toTimeOfDay = (moment: DateTime): string => moment.toISOTime()?.slice(0, 5) ?? '';

const toMinutes = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

export const formatRange = ({ start, end }: MeetingTimeRange): string => `${start} - ${end}`;

/** What the event's clocks show at a time of the device's, on that date. */
export const toEventTimeOfDay = (time: string, date: string, eventTimezone?: string): string =>
  eventTimezone ? toTimeOfDay(atTime(date, time).setZone(eventTimezone)) : time;

export function getDaySpan(date: string): DaySpan {
  const midnight = DateTime.fromISO(date);
  return { from: toInstant(midnight), to: toInstant(midnight.plus({ days: 1 }).startOf('day')) };
}

export const mapTimeSegmentsToDay = (date: string, ranges: BlockedRange[]): MeetingSlot[] =>
  ranges.map((range) => ({
    ...range,
    start: toInstant(atTime(date, range.start)),
    end: toInstant(atTime(date, range.end)),
  }));

export type GridRules = Pick<MeetingBookingConfig, 'min_length' | 'meeting_start' | 'meeting_end'>;

export const getSegmentLength = ({ min_length }: GridRules): number =>
  min_length >= 1 ? Math.floor(min_length) : DEFAULT_SEGMENT_LENGTH;

/** The marks of every hour that lie in the window; one across midnight lists its early hours first. */
function generateTimesInDay(interval: number, minTime: string, maxTime: string): string[] {
  const [first, last] = [toMinutes(minTime), toMinutes(maxTime)];
  const pad = (value: number) => String(value).padStart(2, '0');
  const times: string[] = [];
  for (let hour = 0; hour < 24; hour++) {
    for (let minute = 0; minute < 60; minute += interval) {
      const time = hour * 60 + minute;
      const isInWindow = last > first ? time >= first && time <= last : time >= first || time <= last + 1;
      if (isInWindow) times.push(`${pad(hour)}:${pad(minute)}`);
    }
  }
  return times;
}

export interface DayCell extends MeetingTimeRange {
  label: string;
  footnote: string;
  /** Every slot that overlaps the cell, however little. */
  slots: MeetingSlot[];
}

/** The bookable hours of a date, on the device's clock, cut into cells. */
export function getDayCells(
  date: string,
  rules: GridRules,
  slots: MeetingSlot[],
  eventTimezone?: string,
): DayCell[] {
  const interval = getSegmentLength(rules);
  const [minTime, maxTime] = [rules.meeting_start, rules.meeting_end].map((time) =>
    toTimeOfDay(DateTime.fromISO(`${date}T${time}Z`)),
  );
  const times = generateTimesInDay(interval, minTime, maxTime);
  const periods = toPeriods(slots);
  return times.flatMap((start, index) => {
    const end = times[index + 1] ?? (maxTime > minTime ? maxTime : END_OF_DAY);
    const length = toMinutes(end) - toMinutes(start);
    const [from, to] = [atTime(date, start), atTime(date, end)];
    const isSkippedByClocks = toTimeOfDay(from) !== start;
    if (length <= 0 || length > interval || isSkippedByClocks) return [];
    return {
      start,
      end,
      label: formatRange({ start, end }),
      footnote: formatRange({
        start: toEventTimeOfDay(start, date, eventTimezone),
        end: toEventTimeOfDay(end, date, eventTimezone),
      }),
      slots: periods.filter((period) => period.from < +to && period.to > +from).map(({ slot }) => slot),
    };
  });
}

/** The last slot holds for the rest of the day. */
function toPeriods(slots: MeetingSlot[]) {
  return slots
    .map((slot) => ({ slot, from: Date.parse(slot.start), to: Date.parse(slot.end) }))
    .filter(({ from, to }) => from < to)
    .sort((a, b) => a.from - b.from || a.to - b.to)
    .map((period, index, { length }) => (index === length - 1 ? { ...period, to: Infinity } : period));
}
