import { MeetingStatus } from '../meetings.models';
import { getCountdown, getMeetingStatus } from './meeting-status';

describe('a meeting of 125 minutes', () => {
  const meeting = { start: '2041-06-05T10:00:00Z', end: '2041-06-05T12:05:00Z' };

  it.each([
    ['09:55:00', MeetingStatus.Upcoming, undefined],
    ['09:55:01', MeetingStatus.Upcoming, '04:59'],
    ['10:00:00', MeetingStatus.InProgress, '125:00'],
    ['12:05:00', MeetingStatus.InProgress, '00:00'],
    ['12:05:01', MeetingStatus.Ended, undefined],
  ])('at %s', (time, status, countdown) => {
    const now = Date.parse(`2041-06-05T${time}Z`);
    expect([getMeetingStatus(meeting, now), getCountdown(meeting, now)?.time]).toEqual([status, countdown]);
  });
});
