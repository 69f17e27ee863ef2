/*
 * Checks status and countdown on both sides of each turning point: five minutes before the start,
 * the start itself and the end.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { MeetingStatus } from '../meetings.models';
import { MeetingDetailService } from './meeting-detail.service';

describe('a meeting of 125 minutes', () => {
  // Longer than an hour on purpose: the countdown has to read 125:00, with minutes running past 59
  // rather than turning into hours.
  const meeting = { start: '2041-06-05T10:00:00Z', end: '2041-06-05T12:05:00Z' };

  it.each([
    ['09:55:00', MeetingStatus.Upcoming, undefined],
    ['09:55:01', MeetingStatus.Upcoming, '04:59'],
    ['10:00:00', MeetingStatus.InProgress, '125:00'],
    ['12:05:00', MeetingStatus.InProgress, '00:00'],
    ['12:05:01', MeetingStatus.Ended, undefined],
  ])('at %s', (time, status, countdown) => {
    // The Z fixes the time to UTC, so the result doesn't depend on the machine's time zone.
    const now = Date.parse(`2041-06-05T${time}Z`);
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const details = TestBed.inject(MeetingDetailService);
    expect(details.getMeetingStatus(meeting, now)).toBe(status);
    expect(details.getCountdown(meeting, now)?.time).toBe(countdown);
  });
});
