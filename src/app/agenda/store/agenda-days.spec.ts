/*
 * Checks the arithmetic on agenda days, each of which is told by its midnight in some zone, in
 * milliseconds. The cases cover grouping start times into days, days on which the clocks change,
 * the day to open at, and carrying a date over to another zone.
 */
import { DateTime } from 'luxon';
import { createDateState, getDays, getInitialDay, moveDay, readDay } from './agenda-days';

const BERLIN = 'Europe/Berlin';
const NEW_YORK = 'America/New_York';
const at = (time: string) => Date.parse(time);

describe('days of an agenda', () => {
  it('are those of the zone, each once and in order', () => {
    // Unsorted on purpose, and `unknown` parses to NaN, which has to be left out. In New York
    // 23:30Z and 01:00Z are 19:30 and 21:00 of the same 2 May, so only one day remains there.
    const times = ['2024-05-03T01:00:00Z', '2024-05-02T12:00:00Z', '2024-05-02T23:30:00Z', 'unknown'];
    expect(getDays(times, 'UTC')).toEqual([at('2024-05-02T00:00Z'), at('2024-05-03T00:00Z')]);
    expect(getDays(times, NEW_YORK)).toEqual([at('2024-05-02T04:00Z')]);
  });

  // The first day lasts 23 hours and the second 25, so adding 24 hours to midnight would fail
  // both.
  it.each([
    ['2024-03-31T12:00:00Z', '2024-03-30T23:00:00.000Z', '2024-03-31T22:00:00.000Z'],
    ['2024-10-27T12:00:00Z', '2024-10-26T22:00:00.000Z', '2024-10-27T23:00:00.000Z'],
  ])('last from midnight to midnight when the clocks change: %s', (time, startOfDay, endOfDay) => {
    const [day] = getDays([time], BERLIN);
    expect(createDateState(day, BERLIN)).toMatchObject({ startOfDay, endOfDay });
  });

  it.each([
    ['before the event', '2024-04-01T12:00Z', '2024-05-01T22:00Z'],
    ['on its second day', '2024-05-03T20:00Z', '2024-05-02T22:00Z'],
    ['on a day without sessions', '2024-05-04T12:00Z', '2024-05-05T22:00Z'],
    ['afterwards', '2024-06-01T12:00Z', '2024-05-05T22:00Z'],
  ])('open at the next one: %s', (_, now, expected) => {
    // `getInitialDay` reads the clock itself, so the time has to be faked.
    vi.useFakeTimers({ now: at(now) });
    const days = getDays(['2024-05-02T10:00Z', '2024-05-03T10:00Z', '2024-05-06T10:00Z'], BERLIN);
    expect(getInitialDay(days, BERLIN)).toBe(at(expected));
    // Without any days it falls back to today.
    expect(getInitialDay([], 'UTC')).toBe(at(`${now.slice(0, 10)}T00:00Z`));
    vi.useRealTimers();
  });

  it('keep their date in another zone', () => {
    const inBerlin = at('2024-05-02T22:00Z');
    const inNewYork = at('2024-05-03T04:00Z');
    expect(moveDay(inBerlin, BERLIN, NEW_YORK)).toBe(inNewYork);
    expect(moveDay(inNewYork, NEW_YORK, BERLIN)).toBe(inBerlin);
  });

  it.each([
    ['Europe/Berlin', NEW_YORK],
    ['Asia/Tokyo', NEW_YORK],
    ['Pacific/Auckland', 'Pacific/Honolulu'],
    ['Pacific/Honolulu', 'Asia/Tokyo'],
  ])('are read from an address that was written in %s as the same date in %s', (written, shown) => {
    // January puts Auckland at 13 hours ahead: its midnight is 11:00Z on the 19th, and 13.5 hours
    // later UTC reads 00:30 on the 20th. Honolulu's midnight is 10:00Z, which becomes 23:30Z,
    // still the 20th.
    const midnightIn = (zone: string) => DateTime.fromISO('2024-01-20', { zone }).toMillis();
    expect(readDay(midnightIn(written), shown)).toBe(midnightIn(shown));
  });
});
