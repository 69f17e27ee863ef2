/*
 * Checks the date line of an event within one day, one past midnight, and ones with an unreadable
 * or missing date.
 */
import { PortalDatePipe } from './portal-date.pipe';

it.each([
  ['2030-07-01T10:00', '2030-07-01T18:00', 'Monday, July 1, 2030'],
  [
    '2030-07-01T23:00',
    '2030-07-02T01:00',
    'July 1, 2030 <span class="portal-end-date"> - July 2, 2030 </span>',
  ],
  ['soon', '2030-07-01T18:00', ''],
  ['2030-07-01T10:00', null, ''],
])('an event from %s to %s reads "%s"', (start, end, line) => {
  expect(new PortalDatePipe().transform({ start, end })).toBe(line);
});
