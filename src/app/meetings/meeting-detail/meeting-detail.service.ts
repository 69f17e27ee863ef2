import { MeetingStatus, Period } from '../meetings.models';

const SOON = 5 * 60_000;

export function getMeetingStatus({ start, end }: Period, now: number): MeetingStatus {
  if (Date.parse(end) < now) return MeetingStatus.Ended;
  return Date.parse(start) > now ? MeetingStatus.Upcoming : MeetingStatus.InProgress;
}

/** Minutes and seconds to the start or the end, while the meeting runs or starts in less than five minutes. */
export function getCountdown(meeting: Period, now: number): { time: string; label: string } | undefined {
  const isUpcoming = getMeetingStatus(meeting, now) === MeetingStatus.Upcoming;
  const left = Date.parse(isUpcoming ? meeting.start : meeting.end) - now;
  if (left < 0 || (isUpcoming && left >= SOON)) return undefined;
  const seconds = Math.floor(left / 1000);
  return {
    time: [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':'),
    label: isUpcoming ? 'MEETING_DETAIL_UNTIL_START' : 'MEETING_DETAIL_REMAINING',
  };
}
