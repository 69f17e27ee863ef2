/*
 * Drives a small store built on CursorPaginationStore against a server held in memory, with fake
 * timers standing in for the network's delay. Each test calls the store, lets time pass with
 * `answer`, then compares the latest rows and flags, which subscriptions write into shared
 * variables, or the requests that the server has recorded.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, delay, Observable, of, throwError } from 'rxjs';
import { CursorPaginationStore } from './cursor-pagination.store';
import { CursorPage, CursorQuery } from './list.models';

interface Row {
  id: number;
}

interface TopicQuery extends CursorQuery {
  topic?: string;
}

const SIZE = 3;
const LATENCY = 50;

/** Pages by position value, as cursors do: "after:5" are the rows that follow row 5. */
class RowServer {
  ids = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
  readonly requests: TopicQuery[] = [];
  isDown = false;

  /**
   * `defer` records a request when it is subscribed to, and reads `isDown` and `ids` at that
   * moment. A failure comes at once, since only the successful answer is delayed; tests can check
   * the flags after it without calling `answer`.
   */
  read(query: TopicQuery): Observable<CursorPage<Row>> {
    return defer(() => {
      this.requests.push(query);
      if (this.isDown) {
        return throwError(() => new HttpErrorResponse({ status: 500 }));
      }
      // Without a cursor the rows start at the head of the list. "before:4" takes the last three
      // smaller ids, 1 to 3, so the page adjoins row 4. The colon is encoded in the addresses
      // below, so the store has to decode it.
      const [side, value] = query.cursor?.split(':') ?? ['after', '-Infinity'];
      const ids =
        side === 'after'
          ? this.ids.filter((id) => id > Number(value)).slice(0, SIZE)
          : this.ids.filter((id) => id < Number(value)).slice(-SIZE);
      return of({
        results: ids.map((id) => ({ id })),
        previous: ids[0] > this.ids[0] ? `/rows/?size=3&cursor=before%3A${ids[0]}&x=1` : null,
        next: (ids.at(-1) ?? Infinity) < this.ids.at(-1)! ? `/rows/?cursor=after%3A${ids.at(-1)}&x=1` : null,
      }).pipe(delay(LATENCY));
    });
  }
}

@Injectable()
class RowStore extends CursorPaginationStore<Row, { moduleId: number }, TopicQuery> {
  readonly server = new RowServer();
  readonly moduleId$ = this.select(({ moduleId }) => moduleId);

  protected fetchPaginationResource(query: TopicQuery): Observable<CursorPage<Row>> {
    return this.server.read(query);
  }
}

describe('CursorPaginationStore', () => {
  let store: RowStore;
  let server: RowServer;
  let ids: number[];
  let flags: Record<'isLoadingTop' | 'isLoadingBottom' | 'hasReachedTop' | 'hasReachedBottom', boolean>;

  // Ten delays' worth of time, enough for the three requests of a reload even when each waits for
  // the one before.
  const answer = () => vi.advanceTimersByTime(10 * LATENCY);
  const getCursors = () => server.requests.map(({ cursor }) => cursor);

  beforeEach(() => {
    // Comes before any request, so that the delays run on the fake clock.
    vi.useFakeTimers();
    store = TestBed.configureTestingModule({ providers: [RowStore] }).inject(RowStore);
    server = store.server;
    store.items$.subscribe((items) => (ids = items.map(({ id }) => id)));
    flags = {} as typeof flags;
    store.isLoadingTop$.subscribe((value) => (flags.isLoadingTop = value));
    store.isLoadingBottom$.subscribe((value) => (flags.isLoadingBottom = value));
    store.hasReachedTop$.subscribe((value) => (flags.hasReachedTop = value));
    store.hasReachedBottom$.subscribe((value) => (flags.hasReachedBottom = value));
  });

  afterEach(() => vi.useRealTimers());

  it('grows at both ends until there is nothing more', () => {
    store.initialisePagination({ cursor: 'after:3' }, { moduleId: 7 });
    // Both ends count as reached while the first page is on its way; once rows 4 to 6 are there,
    // neither does.
    expect(flags).toEqual({
      isLoadingTop: false,
      isLoadingBottom: true,
      hasReachedTop: true,
      hasReachedBottom: true,
    });
    // Sends nothing, as a page is still loading: "after:3" appears only once among the cursors
    // below.
    store.nextPage();
    answer();
    expect([ids, flags.hasReachedTop, flags.hasReachedBottom]).toEqual([[4, 5, 6], false, false]);

    store.prevPage();
    expect([flags.isLoadingTop, flags.isLoadingBottom]).toEqual([true, false]);
    answer();
    // Rows 1 to 3 had no previous address, so this sends nothing either, and `nextPage` can go
    // ahead at once.
    store.prevPage();
    store.nextPage();
    answer();
    store.nextPage();
    answer();
    store.nextPage();
    answer();

    expect(getCursors()).toEqual(['after:3', 'before:4', 'after:6', 'after:9']);
    expect(ids).toEqual(server.ids);
    expect(flags).toEqual({
      isLoadingTop: false,
      isLoadingBottom: false,
      hasReachedTop: true,
      hasReachedBottom: true,
    });
  });

  it('adds, changes and removes rows', () => {
    store.initialisePagination({}, { moduleId: 7 });
    answer();
    store.patchItem({ find: ({ id }) => id === 3, newItem: { id: 30 } });
    store.removeItem(({ id }) => id === 1);
    // Row 2 is already held, though as another object, and 99 is given twice; each must appear
    // once.
    store.addItems([{ id: 2 }, { id: 98 }, { id: 99 }, { id: 99 }]);

    expect(ids).toEqual([2, 30, 98, 99]);
  });

  it('asks again for a page that failed, the first one included', () => {
    server.isDown = true;
    store.initialisePagination({}, { moduleId: 7 });
    // The end must not count as reached after a failure, or `nextPage` would have no reason to ask
    // again.
    expect([flags.isLoadingBottom, flags.hasReachedBottom]).toEqual([false, false]);
    server.isDown = false;
    store.nextPage();
    answer();

    server.isDown = true;
    store.nextPage();
    expect([ids, flags.isLoadingBottom, flags.hasReachedBottom]).toEqual([[1, 2, 3], false, false]);
    server.isDown = false;
    store.nextPage();
    answer();

    expect(ids).toEqual([1, 2, 3, 4, 5, 6]);
  });

  it('reloads every page in the order of the server, with the whole query, and keeps them when that fails', () => {
    store.initialisePagination({ topic: 'food' }, { moduleId: 7 });
    answer();
    store.nextPage();
    answer();
    store.nextPage();
    answer();
    // A new row at the head and a missing 5 shift the page borders: 0 to 2, then 3, 4, 6, then 7
    // to 9. The old cursors "after:3" and "after:6" would no longer fit, so each request must use
    // the cursor from the fresh page before it.
    server.ids = [0, ...server.ids.filter((id) => id !== 5)];
    server.requests.length = 0;

    store.refreshPages();
    // The old rows stay on show while the reload runs.
    expect(ids).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
    answer();

    expect(server.requests).toEqual([
      { topic: 'food', cursor: undefined },
      { topic: 'food', cursor: 'after:2' },
      { topic: 'food', cursor: 'after:6' },
    ]);
    expect(ids).toEqual([0, 1, 2, 3, 4, 6, 7, 8, 9]);

    server.isDown = true;
    store.refreshPages();
    expect([ids.length, flags.isLoadingBottom]).toEqual([9, false]);
  });

  // Both calls ask for the first page; rows 1 to 3 must not end up in the list twice.
  it('reads the head of the list once when a reload meets the first request', () => {
    store.initialisePagination({}, { moduleId: 7 });
    store.refreshPages();
    answer();

    expect(ids).toEqual([1, 2, 3]);
  });

  // The cursor is decoded and may come from a relative address; "cursor=1" in the path is no query
  // parameter and does not count.
  it.each([
    ['https://api.test/rows/?cursor=cD0y%3D%3D&limit=20', 'cD0y=='],
    ['/rows/?limit=20', undefined],
    ['/rows/cursor=1', undefined],
    [null, undefined],
  ])('reads the cursor of %s', (url, cursor) => {
    expect(store.getCursorFromUrl(url)).toBe(cursor);
  });
});
