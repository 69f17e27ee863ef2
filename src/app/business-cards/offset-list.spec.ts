/*
 * Plays a server whose rows shift between two page reads, and checks that the list still ends with
 * each row once. One object holds the server's rows, the list and the offsets asked for. A case
 * reads the first page, changes the rows and reads on until the list is complete, with ten reads
 * as the limit against an endless loop.
 */
import { addItem, addPage, EMPTY_LIST, OffsetList, PAGE_SIZE, removeItem } from './offset-list';

/** A server with that many rows, and the list that reads them. */
function setUp(rows: number, extraCount = 0) {
  // The methods write to `test` and not to `this`, so cases can destructure them.
  const test = {
    server: Array.from({ length: rows }, (_, index) => index + 1),
    list: EMPTY_LIST as OffsetList<{ id: number }>,
    offsets: [] as number[],
    read() {
      const { offset } = test.list;
      const end = offset + PAGE_SIZE;
      test.offsets.push(offset);
      test.list = addPage(test.list, {
        count: test.server.length + extraCount,
        results: test.server.slice(offset, end).map((id) => ({ id })),
        next: end < test.server.length ? `https://api.example/?limit=10&offset=${end}` : null,
      });
    },
    // Removing row 3 of 25 after the first page moves the offset from 10 to 9, where row 11 now
    // stands.
    remove(id: number) {
      test.server = test.server.filter((other) => other !== id);
      test.list = removeItem(test.list, id);
    },
    add(id: number, position: number) {
      test.server.splice(position, 0, id);
      test.list = addItem(test.list, { id });
    },
  };
  return test;
}

describe('a list by offset', () => {
  it.each<[string, (test: ReturnType<typeof setUp>) => unknown, number[]]>([
    ['nothing changes', () => undefined, [0, 10, 20]],
    ['a row is removed', ({ remove }) => remove(3), [0, 9, 19]],
    [
      'the whole first page is removed',
      ({ server, remove }) => server.slice(0, 10).forEach(remove),
      [0, 0, 10],
    ],
    ['a row is added at the top', ({ add }) => add(99, 0), [0, 10, 20]],
    ['a row is added far down and removed', ({ add, remove }) => [add(99, 22), remove(99)], [0, 9, 19]],
    ['somebody else adds a row at the top', ({ server }) => server.unshift(99), [0, 10, 20, 0]],
  ])('ends with every row once when %s after the first page', (_, change, offsets) => {
    // If somebody else puts a row on top, the offsets 10 and 20 miss it: 25 of 26 rows are held at
    // the end, and a read from 0 finds the last.
    const test = setUp(25);
    test.read();
    change(test);
    while (!test.list.isComplete && test.offsets.length < 10) test.read();

    expect(test.list.items.map(({ id }) => id).sort()).toEqual([...test.server].sort());
    expect(test.list.total).toBe(test.server.length);
    expect(test.offsets).toEqual(offsets);
  });

  it('gives up on rows that the server counts and never lists', () => {
    const test = setUp(15, 1);
    while (!test.list.isComplete && test.offsets.length < 10) test.read();
    expect(test.offsets).toEqual([0, 10, 0, 10]);
  });
});
