import { MeetingBookingConfig } from '@core/store/global-settings.models';
import {
  Meeting,
  MeetingAvailabilityState,
  MeetingSlot,
  MeetingTimeRange,
  MeetingTimeSegment,
  Period,
} from '../meetings.models';
import { atTime, getDayCells, getSegmentLength, GridRules, toDay, today } from './meeting-time';

type AmendedMeeting = Pick<Meeting, 'id' | 'recurrence_parent_id'> & Period;

/** Everything that decides which times of a day a meeting can have. */
export interface BookableDay {
  date: string;
  config: GridRules & Pick<MeetingBookingConfig, 'max_length'>;
  availability: MeetingSlot[];
  bookable?: Period;
  /** The meeting that is being amended: its own time isn't taken. */
  amended?: AmendedMeeting;
  /** A group can meet without some of its people, so busy times can be chosen. */
  isGroupMeeting: boolean;
  eventTimezone?: string;
}

const { Selected, Busy, NotSelected } = MeetingAvailabilityState;

/** A series may take the place of any of its occurrences. One of these has just its own, whichever id that bears. */
function isTimeOf(meeting: AmendedMeeting, { meeting_id, start, end }: MeetingSlot): boolean {
  if (!meeting.recurrence_parent_id) return meeting_id === meeting.id;
  return (
    (meeting_id === meeting.id || meeting_id === meeting.recurrence_parent_id) &&
    Date.parse(start) < Date.parse(meeting.end) &&
    Date.parse(end) > Date.parse(meeting.start)
  );
}

/** The day before anything is chosen. */
export function generateTimeSegments(day: BookableDay): MeetingTimeSegment[] {
  const earliest = Math.max(Date.now(), day.bookable ? Date.parse(day.bookable.start) : 0);
  const latest = day.bookable ? Date.parse(day.bookable.end) : Infinity;
  return getDayCells(day.date, day.config, day.availability, day.eventTimezone).map(({ slots, ...cell }) => {
    const isBusy = slots.some(
      (slot) => !slot.free || (slot.meeting_id && !(day.amended && isTimeOf(day.amended, slot))),
    );
    const isOutside = +atTime(day.date, cell.start) < earliest || +atTime(day.date, cell.end) > latest;
    const users = slots.flatMap((slot) => slot.users ?? []);
    return {
      ...cell,
      state: isBusy ? Busy : NotSelected,
      disabled: isOutside || (isBusy && !day.isGroupMeeting),
      ...(users.length > 0 && {
        users,
        groupState: slots.every(({ free }) => free) ? 'available' : 'unavailable',
      }),
    };
  });
}

/** The first and the last date with a time to book: the period may begin or end at night, as clocks here tell it. */
export function getDateLimits(
  config: BookableDay['config'],
  bookable?: Period,
): [first: string, last: string] {
  const move = (date: string, days: number) => {
    const day = { date, config, bookable, availability: [], isGroupMeeting: false };
    const hasTime = generateTimeSegments(day).some(({ disabled }) => !disabled);
    return hasTime ? date : atTime(date, '12:00').plus({ days }).toISODate()!;
  };
  const first = [today(), toDay(bookable?.start ?? '')].sort()[1];
  return [move(first, 1), bookable ? move(toDay(bookable.end), -1) : ''];
}

const isInside = (segment: MeetingTimeRange, range: MeetingTimeRange) =>
  segment.start >= range.start && segment.end <= range.end;

/** A selection is one run without gaps: it can only grow or shrink at its ends, up to the longest meeting. */
export function applySelection(
  segments: MeetingTimeSegment[],
  range: MeetingTimeRange | undefined,
  config: BookableDay['config'],
): MeetingTimeSegment[] {
  const selected = range ? segments.filter((segment) => isInside(segment, range)) : [];
  if (selected.length === 0) return segments;
  const hasRoom = !config.max_length || (selected.length + 1) * getSegmentLength(config) <= config.max_length;
  return segments.map((segment) => {
    // Even a time that has passed can be let go of.
    if (selected.includes(segment)) return { ...segment, state: Selected, disabled: false };
    const isNeighbour = segment.end === selected[0].start || segment.start === selected.at(-1)!.end;
    return isNeighbour && hasRoom ? segment : { ...segment, disabled: true };
  });
}

/** The range after a press on a segment; one in the middle of the selection changes nothing. */
export function toggleSegment(segments: MeetingTimeSegment[], pressed: number): MeetingTimeRange | undefined {
  const selected = segments.filter(({ state }, index) => (state === Selected) !== (index === pressed));
  return selected.length > 0 ? { start: selected[0].start, end: selected.at(-1)!.end } : undefined;
}

/** Whether every minute of the range could be chosen on that day. */
export function canBook(day: BookableDay, range: MeetingTimeRange): boolean {
  const segments = generateTimeSegments(day).filter(
    ({ start, end }) => start < range.end && end > range.start,
  );
  return (
    segments.length > 0 &&
    segments[0].start <= range.start &&
    segments.at(-1)!.end >= range.end &&
    segments.every(({ disabled, start }, index) => !disabled && (!index || segments[index - 1].end === start))
  );
}
