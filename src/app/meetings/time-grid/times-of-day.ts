import { DateTime } from 'luxon';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { DaySpan, MeetingTimeRange } from '../meetings.models';

export const DEFAULT_SEGMENT_LENGTH = 10;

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

export const toMinutes = (time: string): number => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));

export const formatRange = ({ start, end }: MeetingTimeRange): string => `${start} - ${end}`;

/** What the event's clocks show at a time of the device's, on that date. */
export const toEventTimeOfDay = (time: string, date: string, eventTimezone?: string): string =>
  eventTimezone ? toTimeOfDay(atTime(date, time).setZone(eventTimezone)) : time;

export function getDaySpan(date: string): DaySpan {
  const midnight = DateTime.fromISO(date);
  return { from: toInstant(midnight), to: toInstant(midnight.plus({ days: 1 }).startOf('day')) };
}

export type GridRules = Pick<MeetingBookingConfig, 'min_length' | 'meeting_start' | 'meeting_end'>;

export const getSegmentLength = ({ min_length }: GridRules): number =>
  min_length >= 1 ? Math.floor(min_length) : DEFAULT_SEGMENT_LENGTH;
