/*
 * Formats one pair of times for two timezones and with either end hidden or missing, and compares
 * the texts.
 */
import { formatSessionTimes, SessionTimes } from './session-times';

// In New York both fall on the same day, in Berlin they don't.
const times = { startTime: '2030-05-06T20:00:00Z', endTime: '2030-05-06T23:30:00Z' };
const newYork = { ...times, timezone: 'America/New_York' };
/**
 * Two hours ahead of UTC in May, so 23:30 becomes 01:30 on the next day and the end needs its own
 * date.
 */
const berlin = { ...times, timezone: 'Europe/Berlin' };

it.each<[SessionTimes, start: string | undefined, end: string | undefined]>([
  [newYork, 'Monday 6 May 16:00', '19:30'],
  [berlin, 'Monday 6 May 22:00', 'Tuesday 7 May 01:30'],
  [{ ...newYork, hideStartTime: true }, undefined, 'Monday 6 May 19:30'],
  [{ ...newYork, hideEndTime: true }, 'Monday 6 May 16:00', undefined],
  [{ ...newYork, endTime: null }, undefined, undefined],
])('writes %j as "%s" and "%s"', (input, start, end) => {
  // The function reads the language from here; otherwise the result would depend on the machine.
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('en-GB');
  // Commas and "at" can differ between versions of the locale data.
  const plain = (text: string | undefined) => text?.replaceAll(/,| at/g, '');

  const result = formatSessionTimes(input);

  expect([result.start, result.end].map(plain)).toEqual([start, end]);
});
