import { DateTime } from 'luxon';
import { EnumValue } from '@core/api-model/enum';
import { Meeting, MeetingOccurrenceType } from './meetings.models';

/** Day of month, month and day of week, in UTC. The numbers of the last three stand for those of the start. */
export const MeetingRecurrencePattern = {
  Daily: '* * *',
  WeekDaily: '* * 1-5',
  Weekly: '* * 0',
  Monthly: '1 * *',
  Annually: '1 1 *',
} as const;
export type MeetingRecurrencePattern = EnumValue<typeof MeetingRecurrencePattern>;

export interface MeetingRecurrenceOption {
  pattern: MeetingRecurrencePattern;
  /** A translation key. */
  label: string;
  shape: RegExp;
}

/** The first shape that is found in a stored pattern counts. */
export const RECURRENCES: MeetingRecurrenceOption[] = [
  { pattern: MeetingRecurrencePattern.Daily, label: 'MEETINGS_RECURS_DAILY', shape: /\* \* \*/ },
  { pattern: MeetingRecurrencePattern.WeekDaily, label: 'MEETINGS_RECURS_WEEKDAILY', shape: /\* \* \d-\d/ },
  { pattern: MeetingRecurrencePattern.Weekly, label: 'MEETINGS_RECURS_WEEKLY', shape: /\* \* \d/ },
  { pattern: MeetingRecurrencePattern.Monthly, label: 'MEETINGS_RECURS_MONTHLY', shape: /\d \* \*/ },
  { pattern: MeetingRecurrencePattern.Annually, label: 'MEETINGS_RECURS_ANNUALLY', shape: /\d \d{1,2} \*/ },
];

export const findRecurrence = (stored: string | null) =>
  RECURRENCES.find(({ shape }) => shape.test(stored ?? ''));

export const convertRecurrenceToString = (stored: string | null): string =>
  findRecurrence(stored)?.label ?? 'UNKNOWN';

export function toConcretePattern(pattern: MeetingRecurrencePattern, start: DateTime): string {
  const { day, month, weekday } = start.toUTC();
  switch (pattern) {
    case MeetingRecurrencePattern.Weekly:
      return `* * ${weekday % 7}`;
    case MeetingRecurrencePattern.Monthly:
      return `${day} * *`;
    case MeetingRecurrencePattern.Annually:
      return `${day} ${month} *`;
    default:
      return pattern;
  }
}

/** Nothing for a meeting that has a pattern and is neither a series nor part of one. */
export function getMeetingOccurrenceType(meeting: Meeting): MeetingOccurrenceType | undefined {
  if (meeting.recurrence_parent_id) return MeetingOccurrenceType.Instance;
  if (meeting.is_recurring) return MeetingOccurrenceType.Series;
  return meeting.recurrence_pattern ? undefined : MeetingOccurrenceType.Single;
}

export const isRecurring = (meeting: Meeting): boolean =>
  getMeetingOccurrenceType(meeting) !== MeetingOccurrenceType.Single;

/** The id that the server knows: the meeting's own, or that of the series for an occurrence without one. */
export const getStoredId = ({ id, recurrence_parent_id }: Meeting): number =>
  Number(id) || Number(recurrence_parent_id);

export const getSeriesId = (meeting: Meeting): number => meeting.recurrence_parent_id ?? getStoredId(meeting);
