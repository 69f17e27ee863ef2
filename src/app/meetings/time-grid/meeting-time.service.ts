import { Injectable } from '@angular/core';
import { DateTime } from 'luxon';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import {
  BlockedRange,
  DaySpan,
  Meeting,
  MeetingAvailabilityState,
  MeetingSlot,
  MeetingTimeRange,
  MeetingTimeSegment,
  Period,
} from '../meetings.models';
import {
  atTime,
  formatRange,
  getDaySpan,
  getSegmentLength,
  GridRules,
  toEventTimeOfDay,
  toInstant,
  toMinutes,
  toTimeOfDay,
} from './times-of-day';

const END_OF_DAY = '23:59';

export interface DayCell extends MeetingTimeRange {
  label: string;
  footnote: string;
  /** Every slot that overlaps the cell, however little. */
  slots: MeetingSlot[];
}

type AmendedMeeting = Pick<Meeting, 'id' | 'recurrence_parent_id' | 'invited_users'> & Period;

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

const { Busy, NotSelected } = MeetingAvailabilityState;

/** Cuts days into times, tells which of them a meeting can have, and turns them back into instants. */
@Injectable({ providedIn: 'root' })
export class MeetingTimeService {
  /** The marks of every hour that lie in the window; one across midnight lists its early hours first. */
  generateTimesInDay(interval: number, minTime: string, maxTime: string): string[] {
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

  /** The bookable hours of a date, on the device's clock, cut into cells. */
  getDayCells(date: string, rules: GridRules, slots: MeetingSlot[], eventTimezone?: string): DayCell[] {
    const interval = getSegmentLength(rules);
    const [minTime, maxTime] = [rules.meeting_start, rules.meeting_end].map((time) =>
      toTimeOfDay(DateTime.fromISO(`${date}T${time}Z`)),
    );
    const times = this.generateTimesInDay(interval, minTime, maxTime);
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

  /** The day before anything is chosen. */
  generateTimeSegments(day: BookableDay): MeetingTimeSegment[] {
    const earliest = Math.max(Date.now(), day.bookable ? Date.parse(day.bookable.start) : 0);
    const latest = day.bookable ? Date.parse(day.bookable.end) : Infinity;
    const ownIds = [day.amended?.id, day.amended?.recurrence_parent_id];
    const availability = day.availability.map((slot) => withOwnTime(slot, day.amended));
    return this.getDayCells(day.date, day.config, availability, day.eventTimezone).map(
      ({ slots, ...cell }) => {
        const isBusy = slots.some(
          ({ free, meeting_id }) => !free || (meeting_id && !ownIds.includes(meeting_id)),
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
      },
    );
  }

  mapTimeSegmentsToDay(date: string, ranges: BlockedRange[]): MeetingSlot[] {
    return ranges.map((range) => ({
      ...range,
      start: toInstant(atTime(date, range.start)),
      end: toInstant(atTime(date, range.end)),
    }));
  }

  prepareTimeSegmentsToSave(
    date: string,
    availability: BlockedRange[],
  ): DaySpan & { availability: MeetingSlot[] } {
    return { ...getDaySpan(date), availability: this.mapTimeSegmentsToDay(date, availability) };
  }
}

/** The last slot holds for the rest of the day. */
function toPeriods(slots: MeetingSlot[]) {
  return slots
    .map((slot) => ({ slot, from: Date.parse(slot.start), to: Date.parse(slot.end) }))
    .filter(({ from, to }) => from < to)
    .sort((a, b) => a.from - b.from || a.to - b.to)
    .map((period, index, { length }) => (index === length - 1 ? { ...period, to: Infinity } : period));
}

/** A group's slots don't say which meeting takes them. Who comes to the amended one has time for it then. */
function withOwnTime(slot: MeetingSlot, amended: AmendedMeeting | undefined): MeetingSlot {
  if (!amended || !slot.users || !isWithin(slot, amended)) return slot;
  const coming = amended.invited_users.filter(({ response }) => response === 'ACCEPTED').map(({ id }) => id);
  const users = slot.users.map((user) =>
    coming.includes(Number(user.user_id)) ? { ...user, available: true } : user,
  );
  return { ...slot, users, free: users.every(({ available }) => available) };
}

const isWithin = (inner: Period, outer: Period): boolean =>
  Date.parse(inner.start) >= Date.parse(outer.start) && Date.parse(inner.end) <= Date.parse(outer.end);
