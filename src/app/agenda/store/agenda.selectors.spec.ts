/*
 * Checks filterSessions against four small sessions, with a table of modes, tracks, locations and
 * the titles expected to remain.
 */
import { Session } from '../agenda.models';
import { filterSessions } from './agenda.selectors';

/**
 * The cast hides that all other fields are missing; a filter that read one would find undefined
 * here.
 */
const session = (title: string, tracks: number[], location: number[]) =>
  ({ title, tracks: tracks.map((id) => ({ id })), location: location.map((id) => ({ id })) }) as Session;

const sessions = [
  session('a', [1], []),
  session('b', [1, 2], [8]),
  session('c', [2], [8, 9]),
  session('d', [], [9]),
];

describe('filterSessions', () => {
  // In additive mode one match is enough: track 1 lets in a and b, location 9 lets in c and d. In
  // subtractive mode everything chosen must match, so locations 8 and 9 leave only c.
  it.each([
    ['additive', [], [], 'abcd'],
    ['subtractive', [], [], 'abcd'],
    ['additive', [1], [9], 'abcd'],
    ['subtractive', [1, 2], [], 'b'],
    ['subtractive', [2], [8], 'bc'],
    ['subtractive', [], [8, 9], 'c'],
    ['anything else', [1, 2], [8], 'b'],
  ])('lets through in the mode %s with the tracks %j and the locations %j: %s', (...filter) => {
    // Joining the titles checks the order as well as the selection.
    const [filterMode, filters, locations, expected] = filter;
    const found = filterSessions(sessions, { filterMode, filters, locations });
    expect(found.map(({ title }) => title).join('')).toBe(expected);
  });
});
