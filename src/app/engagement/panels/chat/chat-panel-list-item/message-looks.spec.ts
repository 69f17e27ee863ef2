/*
 * Tests both functions at their limits, against a message of author 1 at 23:59:00 on the last day
 * of a year.
 */
import { beginsDay, isSubsequent } from './message-looks';

const message = (author: number, time: string) => ({
  uuid: time,
  author: { id: author },
  time,
  message: '',
  highlighted: false,
});

describe('the looks of a message', () => {
  // After 39 seconds it still goes on, after 40 no longer. The times carry no zone and are read as
  // local, so midnight falls right on any device.
  it.each([
    [1, '2026-12-31T23:59:39', { subsequent: true, newDay: false }],
    [1, '2026-12-31T23:59:40', { subsequent: false, newDay: false }],
    [2, '2026-12-31T23:59:01', { subsequent: false, newDay: false }],
    [1, '2027-01-01T00:00:00', { subsequent: false, newDay: true }],
  ])('of author %i at %s', (author, time, expected) => {
    const [previous, next] = [message(1, '2026-12-31T23:59:00'), message(author, time)];
    expect({ subsequent: isSubsequent(next, previous), newDay: beginsDay(next, previous) }).toEqual(expected);
  });
});
