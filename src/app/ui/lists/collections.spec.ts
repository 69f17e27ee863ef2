/*
 * Checks searching, sorting and removing duplicates on small fixed lists, mostly by the ids that
 * come out and their order.
 */
import { includesItem, OrderSettings, searchCollection, sortByOrderSettings, uniqueBy } from './collections';

describe('collections', () => {
  const sessions = [
    { id: 1, title: 'Annual Dinner' },
    { id: 2, title: 'Keynote' },
    { id: 3, title: 'Planning' },
    { id: 4, title: null },
  ];

  // "ANN" is found at the start of "Annual" and inside "Planning". "null" must not find row 4,
  // whose missing title counts as empty text.
  it.each([
    ['ANN', [1, 3]],
    ['null', []],
  ])('searches for %s in any part of a field', (term, found) => {
    expect(searchCollection(sessions, term, ['title']).map(({ id }) => id)).toEqual(found);
  });

  it('searches what the mapper makes of an item, and returns the very same list without a term', () => {
    const toCode = ({ id }: { id: number }) => ({ code: `S${id}` });

    // The mapper's record is only searched: the result holds the original item, not `{ code: 'S2'
    // }`.
    expect(searchCollection(sessions, 's2', ['code'], toCode)).toEqual([sessions[1]]);
    expect(searchCollection(sessions, '', ['title'])).toBe(sessions);
  });

  const people = [
    { id: 1, first_name: 'Ann', last_name: 'Smith', seat: 10 },
    { id: 2, first_name: 'zoe', last_name: 'smith', seat: 9 },
    { id: 3, first_name: 'Bea', last_name: 'Jones', seat: null },
    { id: 4, first_name: 'Cleo', last_name: 'Jones', seat: 9 },
  ];
  // `& object` takes null and undefined out of the type, as a rest parameter has to be an array.
  const byFields = (...fields: OrderSettings['fields'] & object): OrderSettings => ({
    order_by: 'field',
    fields,
  });

  // Seats compare as numbers, 9 before 10, where text would put "10" first. Rows 2 and 4 share
  // seat 9 and keep their given order in both directions. In the custom case the order is 3, 1, 2,
  // so row 4 gets position -1 and leads.
  it.each<[string, OrderSettings | null, number[]]>([
    [
      'by fields in turn, whatever the case',
      byFields(
        { field: 'last_name', direction: 'ascending' },
        { field: 'first_name', direction: 'descending' },
      ),
      [4, 3, 2, 1],
    ],
    ['upwards, missing values last', byFields({ field: 'seat', direction: 'ascending' }), [2, 4, 1, 3]],
    ['downwards, missing values first', byFields({ field: 'seat', direction: 'descending' }), [3, 1, 2, 4]],
    ['by a custom order, unlisted items first', { order_by: 'custom' }, [4, 3, 1, 2]],
    ['as given without settings', null, [1, 2, 3, 4]],
  ])('sorts %s', (_, settings, sorted) => {
    const given = [...people];

    expect(sortByOrderSettings(people, settings, [3, 1, 2]).map(({ id }) => id)).toEqual(sorted);
    // `people` is shared by all cases, so a sort in place would also spoil the cases after it.
    expect(people).toEqual(given);
  });

  it('tells items apart by identity, or as the caller does', () => {
    const messages = [{ id: 1 }, { id: 2 }, { id: 1 }];

    // The two `{ id: 1 }` are separate objects: comparing ids drops the second, while identity
    // drops only the repeated `messages[0]`.
    expect(uniqueBy(messages, (a, b) => a.id === b.id)).toEqual([{ id: 1 }, { id: 2 }]);
    expect(uniqueBy([...messages, messages[0]])).toEqual(messages);
    expect(includesItem(messages, { id: 1 })).toBe(false);
  });
});
