/*
 * Plays the list functions against an in-memory server of numbered rows. A case reads the first
 * page, may change rows on the server, in the list or in both, then reads on until `hasReachedEnd`
 * says stop. The offsets asked for are recorded, so a case shows the path to the end as well as
 * the rows.
 */
import { of } from 'rxjs';
import { PageAnswer } from './list.models';
import {
  addItem,
  addPage,
  EMPTY_LIST,
  hasReachedEnd,
  OffsetList,
  readNextPage,
  removeItems,
  rereadRows,
} from './offset-list';

interface Row {
  id: number;
}

/** A server with that many rows, and the list that reads them. */
function setUp(rows: number, tellLength = (count: number): Partial<PageAnswer<Row>> => ({ count })) {
  // The methods go through `test` instead of `this`, so that cases can destructure them.
  const test = {
    server: Array.from({ length: rows }, (_, index) => index + 1),
    list: EMPTY_LIST as OffsetList<Row>,
    offsets: [] as number[],
    read() {
      readNextPage(test.list, 10, ({ offset, limit }) => {
        test.offsets.push(offset);
        const ids = test.server.slice(offset, offset + limit);
        return of({
          ...tellLength(test.server.length),
          results: ids.map((id) => ({ id })),
        });
      }).subscribe((page) => (test.list = addPage(test.list, page)));
    },
    remove(removed: number) {
      test.server = test.server.filter((id) => id !== removed);
      test.list = removeItems(test.list, ({ id }) => id === removed);
    },
    // The list puts the row at its start wherever the server has it, so the two orders may differ.
    add(id: number, position: number) {
      test.server.splice(position, 0, id);
      test.list = addItem(test.list, { id });
    },
  };
  return test;
}

describe('a list by offset', () => {
  // Without row 3, row 11 stands at index 9, so reading on from 10 would skip it. After an
  // addition at the top the offset stays 10; row 10 comes a second time and is dropped.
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
    ['somebody else removes a row that isn’t held', ({ server }) => server.pop(), [0, 10, 20]],
  ])('ends with every row once when %s after the first page', (_, change, offsets) => {
    const test = setUp(25);
    test.read();
    change(test);
    // The bound makes a list that never ends fail on its offsets instead of hanging the run.
    while (!hasReachedEnd(test.list) && test.offsets.length < 10) test.read();

    const { count, results } = test.list.resource;
    expect(results.map(({ id }) => id).sort()).toEqual([...test.server].sort());
    expect(count).toBe(test.server.length);
    expect(test.offsets).toEqual(offsets);
  });

  // Of 20 rows, the two full pages give counts of 11 and 21, so a third request goes out at 20.
  // Its empty page sets the count to 20.
  it.each<[string, number, Parameters<typeof setUp>[1], number[]]>([
    ['says nothing, of 25', 25, () => ({}), [0, 10, 20]],
    ['says nothing, of 20', 20, () => ({}), [0, 10, 20]],
    ['says nothing, of none', 0, () => ({}), [0]],
  ])('is read to its end where the server %s', (_, rows, tellLength, offsets) => {
    const test = setUp(rows, tellLength);
    test.read();
    while (!hasReachedEnd(test.list) && test.offsets.length < 10) test.read();
    expect(test.list.resource).toMatchObject({ count: rows, results: { length: rows } });
    expect(test.offsets).toEqual(offsets);
  });

  // After 15 rows the count is still 16; the empty page at 15 moves the offset to 16.
  it('gives up on rows that the server counts and never lists', () => {
    const test = setUp(15, (count) => ({ count: count + 1 }));
    test.read();
    while (!hasReachedEnd(test.list) && test.offsets.length < 10) test.read();
    expect(test.offsets).toEqual([0, 10, 15]);
  });

  it('is complete after a row was added to all that there are', () => {
    const test = setUp(5);
    test.read();
    test.add(99, 0);
    expect(hasReachedEnd(test.list)).toBe(true);
  });

  it('is read anew as far as it is held', () => {
    const test = setUp(25);
    test.read();
    test.read();
    const read = vi.fn(() => of({ count: 25, results: [] }));
    rereadRows(test.list, 10, read).subscribe();
    expect(read).toHaveBeenCalledExactlyOnceWith({ offset: 0, limit: 20 });
  });
});
