/*
 * Checks where days begin, above all on dates when clocks change, by going from text to day number
 * and back.
 */
import { getDayNumber, getDayStart, readDayNumber, writeDayStart } from './zone-days';

describe('days in a zone', () => {
  it.each([
    ['UTC', '2024-05-03T00:00:00.000Z'],
    ['Asia/Kathmandu', '2024-05-03T00:00:00.000+05:45'],
    ['Pacific/Kiritimati', '2024-05-03T00:00:00.000+14:00'],
    ['Europe/Berlin', '2024-03-31T00:00:00.000+01:00'],
    ['Europe/Berlin', '2024-10-28T00:00:00.000+01:00'],
    ['Pacific/Auckland', '2024-04-07T00:00:00.000+13:00'],
    // Midnight is skipped, is put off by an hour, and comes twice.
    ['America/Santiago', '2024-09-08T01:00:00.000-03:00'],
    ['America/Santiago', '2024-04-07T00:00:00.000-04:00'],
    ['America/Havana', '2024-11-03T00:00:00.000-04:00'],
  ])('begin in %s at %s', (zone, start) => {
    const day = readDayNumber(start.slice(0, 10), zone);
    expect(writeDayStart(day, zone)).toBe(start);
    expect(readDayNumber(start, zone)).toBe(day);
    // A millisecond earlier must be the day before. Havana's second midnight would fail here, as
    // the same date precedes it.
    expect(getDayNumber(Date.parse(start) - 1, zone)).toBe(day - 1);
  });

  it('make nothing of what is no moment', () => {
    // `Date` reaches 8.64e15 milliseconds either way, so 1e20 is no moment.
    expect(getDayStart(getDayNumber(1e20, 'UTC'), 'UTC')).toBeNaN();
    expect(readDayNumber('', 'UTC')).toBeNaN();
  });
});
