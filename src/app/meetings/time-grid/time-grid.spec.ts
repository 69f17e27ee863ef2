/*
 * Checks how a day is cut into cells and how presses on them change the chosen range. The real
 * service and selection functions run together, without mocks, and Luxon's default zone plays the
 * device's clock.
 */
import { Settings } from 'luxon';
import { MeetingInvitee, MeetingSlot } from '../meetings.models';
import { atTime, getDaySpan, toInstant } from './times-of-day';
import { BookableDay, MeetingTimeService } from './meeting-time.service';
import { applySelection, toggleSegment } from './range-selection';

const times = new MeetingTimeService();
/**
 * Cells that start before the present moment come out disabled, so the shared date has to lie in
 * the future.
 */
const DATE = '2041-06-05';
const rules = (meeting_start: string, meeting_end: string, min_length = 10) => ({
  meeting_start,
  meeting_end,
  min_length,
});
const slot = (start: string, end: string, more: Partial<MeetingSlot> = {}): MeetingSlot => ({
  start: toInstant(atTime(DATE, start)),
  end: toInstant(atTime(DATE, end)),
  free: true,
  ...more,
});

// The configured hours are read as UTC and shown in the default zone, so here 09:00 in the rules
// is also 09:00 in a label.
beforeEach(() => (Settings.defaultZone = 'UTC'));
afterEach(() => (Settings.defaultZone = 'system'));

// Marks start again at each full hour: a length of 25 gives 09:00, 09:25, 09:50 and then 10:00, so
// two hours make six cells. For 22:00 to 02:00, the stretch between 02:00 and 22:00 is longer than
// one step and gives no cell.
describe('the cells of a day', () => {
  it.each([
    [rules('09:00', '17:00'), 48, '09:00 - 09:10', '16:50 - 17:00'],
    [rules('00:00', '23:59'), 144, '00:00 - 00:10', '23:50 - 23:59'],
    [rules('22:00', '02:00'), 24, '00:00 - 00:10', '23:50 - 23:59'],
    [rules('09:00', '09:00'), 144, '00:00 - 00:10', '23:50 - 23:59'],
    [rules('09:05', '10:00'), 5, '09:10 - 09:20', '09:50 - 10:00'],
    [rules('09:00', '11:00', 25), 6, '09:00 - 09:25', '10:50 - 11:00'],
    [rules('09:00', '11:00', 90), 2, '09:00 - 10:00', '10:00 - 11:00'],
    [rules('09:00', '10:00', 0), 6, '09:00 - 09:10', '09:50 - 10:00'],
  ])('%o', (config, count, first, last) => {
    const labels = times.getDayCells(DATE, config, []).map(({ label }) => label);
    expect([labels.length, labels[0], labels.at(-1)]).toEqual([count, first, last]);
  });

  // 00:00 to 02:00 UTC is 01:00 to 04:00 in Berlin on this date, as the clocks jump from 02:00 to
  // 03:00. The cell at 02:00 is dropped, and the day spans 23 hours.
  it('follow the clocks on the day they change', () => {
    Settings.defaultZone = 'Europe/Berlin';
    const cells = times.getDayCells('2041-03-31', rules('00:00', '02:00', 60), [], 'UTC');
    expect(cells.map(({ start, footnote }) => [start, footnote])).toEqual([
      ['01:00', '00:00 - 01:00'],
      ['03:00', '01:00 - 02:00'],
    ]);
    expect(getDaySpan('2041-03-31')).toEqual({
      from: '2041-03-30T23:00:00.000Z',
      to: '2041-03-31T22:00:00.000Z',
    });
  });
});

describe('choosing a range', () => {
  const day = (changes: Partial<BookableDay> = {}): BookableDay => ({
    date: DATE,
    config: { ...rules('09:00', '10:00'), max_length: 35 },
    availability: [],
    isGroupMeeting: false,
    ...changes,
  });
  const amended = {
    id: 5,
    recurrence_parent_id: null,
    invited_users: [{ id: 7, response: 'ACCEPTED' }] as MeetingInvitee[],
    start: `${DATE}T09:15Z`,
    end: `${DATE}T09:30Z`,
  };
  // Only the parent's id, 5, ties this one to the slots of its series.
  const occurrence = { ...amended, id: '5~x', recurrence_parent_id: 5 };
  // The free slot at the end is needed because the last slot is stretched over the rest of the
  // day; without it the taken one would also reach the cells from 09:30 on.
  const taken = (more: Partial<MeetingSlot>) => [slot('09:15', '09:30', more), slot('09:30', '09:35')];

  /** A letter for each cell: selected, open to a press, or disabled. */
  function press(bookable: BookableDay, positions: number[]): string {
    // Each press marks the unselected day afresh, so cells disabled for an earlier selection can
    // open again. With cells of 10 and a limit of 35, three fit and a fourth would need 40.
    const unselected = times.generateTimeSegments(bookable);
    return positions
      .reduce(
        (segments, position) =>
          applySelection(unselected, toggleSegment(segments, position), bookable.config),
        unselected,
      )
      .map(({ state, disabled }) => (state === 'selected' ? 'S' : disabled ? '-' : 'o'))
      .join('');
  }

  it.each<[string, Partial<BookableDay>, number[], string]>([
    ['grows at its ends', {}, [2], '-oSo--'],
    ['stops at the longest meeting', {}, [2, 3, 1], '-SSS--'],
    ['keeps its middle', {}, [2, 3, 1, 2], '-SSS--'],
    ['shrinks', {}, [2, 3, 2], '--oSo-'],
    ['can be let go of', {}, [2, 2], 'oooooo'],
    ['doesn’t cross a gap', { config: { ...rules('23:40', '00:20'), max_length: 0 } }, [1], 'oS--'],
    ['avoids what a busy time only touches', { availability: taken({ free: false }) }, [], 'o--ooo'],
    ['avoids other meetings', { availability: taken({ meeting_id: 4 }), amended }, [], 'o--ooo'],
    ['may take its own time', { availability: taken({ meeting_id: 5 }), amended }, [], 'oooooo'],
    [
      'may take an occurrence’s own time',
      { availability: taken({ meeting_id: 5 }), amended: occurrence },
      [],
      'oooooo',
    ],
    [
      'may take busy times for a group',
      { availability: taken({ free: false }), isGroupMeeting: true },
      [1],
      'oSo---',
    ],
    [
      'lets the last slot hold for the rest of the day',
      { availability: [slot('09:20', '09:30', { free: false })] },
      [],
      'oo----',
    ],
    ['stays within the bookable period', { bookable: slot('09:05', '09:45') }, [], '-ooo--'],
    ['leaves the past alone', { date: '2020-06-05' }, [], '------'],
  ])('%s', (_, changes, positions, expected) => {
    expect(press(day(changes), positions)).toBe(expected);
  });

  // Person 7 has accepted, so the cells at 09:15 and 09:20, inside the amended time, turn
  // available. At 09:25 person 8 still has no time. The last slot has no users, so its six cells
  // get no groupState and add no letter.
  it('knows that a group has time for the meeting that is amended', () => {
    const users = (...ids: number[]) => ids.map((user_id) => ({ user_id, available: false }));
    const availability = [
      slot('09:00', '09:15', { free: false, users: users(7) }),
      slot('09:15', '09:25', { free: false, users: users(7) }),
      slot('09:25', '09:30', { free: false, users: users(7, 8) }),
      slot('09:30', '10:00', { users: [] }),
    ];
    const config = { ...rules('09:00', '10:00', 5), max_length: 0 };
    const segments = times.generateTimeSegments(day({ config, availability, amended, isGroupMeeting: true }));
    expect(segments.map(({ groupState }) => groupState?.[0]).join('')).toBe('uuuaau');
  });
});
