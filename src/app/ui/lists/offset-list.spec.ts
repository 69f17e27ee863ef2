import { BehaviorSubject, of, Subject } from 'rxjs';
import { PageResult } from './list.models';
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
function setUp(rows: number, extraCount = 0) {
  const test = {
    server: Array.from({ length: rows }, (_, index) => index + 1),
    list: EMPTY_LIST as OffsetList<Row>,
    offsets: [] as number[],
    read() {
      readNextPage(
        () => test.list,
        10,
        ({ offset, limit }) => {
          test.offsets.push(offset);
          const ids = test.server.slice(offset, offset + limit);
          return of({ count: test.server.length + extraCount, results: ids.map((id) => ({ id })) });
        },
      ).subscribe((page) => (test.list = addPage(test.list, page)));
    },
    remove(removed: number) {
      test.server = test.server.filter((id) => id !== removed);
      test.list = removeItems(test.list, ({ id }) => id === removed);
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
    ['somebody else adds a row among those held', ({ server }) => server.splice(4, 0, 99), [0, 10, 20, 0]],
    ['somebody else removes a row that isn’t held', ({ server }) => server.pop(), [0, 10, 9, 19]],
  ])('ends with every row once when %s after the first page', (_, change, offsets) => {
    const test = setUp(25);
    test.read();
    change(test);
    while (!hasReachedEnd(test.list) && test.offsets.length < 10) test.read();

    const { count, results } = test.list.resource;
    expect(results.map(({ id }) => id).sort()).toEqual([...test.server].sort());
    expect(count).toBe(test.server.length);
    expect(test.offsets).toEqual(offsets);
  });

  it('gives up on rows that the server counts and never lists', () => {
    const test = setUp(15, 1);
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

  it('is read anew when it has changed before the answer came', () => {
    const list$ = new BehaviorSubject<OffsetList<Row>>(
      addPage(EMPTY_LIST, { count: 2, results: [{ id: 1 }, { id: 2 }] }),
    );
    const answers = new Map<number, Subject<PageResult<Row>>>();
    const read = (held: number) => answers.set(held, new Subject()).get(held)!;
    const pages: PageResult<Row>[] = [];
    rereadRows(() => list$.value, read).subscribe((page) => pages.push(page));

    list$.next({ ...list$.value, isLoading: true });
    list$.next(removeItems(list$.value, ({ id }) => id === 1));
    answers.get(2)!.next({ count: 2, results: [{ id: 1 }, { id: 2 }] });
    answers.get(1)!.next({ count: 1, results: [{ id: 2 }] });

    expect(pages).toEqual([{ count: 1, results: [{ id: 2 }] }]);
  });
});
