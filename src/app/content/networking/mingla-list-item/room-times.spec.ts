/*
 * Checks which label and times a room gets for combinations of dates and display flags, and that
 * the browser's language shapes them.
 */
import { getRoomTimes } from './room-times';

const start = '2030-07-01T09:05:00';
const end = '2030-07-02T17:30:00';
/**
 * The English forms of start and end: 17:30 turns into 05:30 PM.
 */
const [opens, closes] = ['01 July @ 09:05 AM', '02 July @ 05:30 PM'];

it.each([
  [{ display_start: true, display_end: true }, 'MINGLA_ROOM_WHOLE_EVENT', ''],
  [{ start, end, display_start: true, display_end: true }, undefined, `${opens} - ${closes}`],
  [{ start, end, display_start: true }, 'MINGLA_ROOM_STARTS_AT', opens],
  [{ start, end, display_end: true }, 'MINGLA_ROOM_ENDS_AT', closes],
  [{ start, display_start: true, display_end: true }, undefined, opens],
  [{ start }, undefined, ''],
])('the hours of %j', (room, label, times) => {
  expect(getRoomTimes(room)).toEqual({ label, times });
});

it('writes the hours as a browser in another language does', () => {
  const language = vi.spyOn(navigator, 'language', 'get').mockReturnValue('fi-FI');
  // Restores the language even if the expectation fails, so that later tests don't run in Finnish.
  onTestFinished(() => language.mockRestore());
  expect(getRoomTimes({ end, display_end: true }).times).toBe('2. heinäkuuta klo 17.30');
});
