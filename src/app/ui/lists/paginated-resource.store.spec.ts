/*
 * Drives a small store derived from `PaginatedResourceStore` against a fake server whose answers
 * take time, all on fake timers. Subscriptions copy the store's latest values into variables,
 * which the cases read after letting time pass. Because requests and answers are apart, a case can
 * remove rows, search or refresh while a page is still on its way.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { defer, delay, Observable, of, switchMap, throwError, timer } from 'rxjs';
import { PageRequest, PageResult } from './list.models';
import { PaginatedResourceStore } from './paginated-resource.store';

interface Row {
  id: number;
  name?: string;
}

const LATENCY = 50;

/** A server's list that others may change, read as it is when the request arrives. */
class RowServer {
  rows: Row[] = Array.from({ length: 200 }, (_, index) => ({ id: index + 1 }));
  readonly requests: PageRequest[] = [];
  isDown = false;

  /**
   * The rows are picked on subscription and delivered 50 ms later, so an answer may still list a
   * row that was removed in between. Whether the server is down is also settled at the start of a
   * request.
   */
  read(request: PageRequest): Observable<PageResult<Row>> {
    return defer(() => {
      this.requests.push(request);
      const { offset, limit = 10, search } = request;
      const rows = this.rows.filter(({ name = '' }) => name.includes(search ?? ''));
      // The failure waits on a timer because `delay` lets errors through at once. As an
      // `HttpErrorResponse` it is not passed on to the `ErrorHandler`.
      return this.isDown
        ? timer(LATENCY).pipe(switchMap(() => throwError(() => new HttpErrorResponse({ status: 500 }))))
        : of({ count: rows.length, results: rows.slice(offset, offset + limit) }).pipe(delay(LATENCY));
    });
  }

  remove(...ids: number[]): void {
    this.rows = this.rows.filter(({ id }) => !ids.includes(id));
  }
}

@Injectable()
class RowStore extends PaginatedResourceStore<Row> {
  /**
   * This field is set only after the base constructor has subscribed to the query. That works
   * because the query emits nothing before `initialise`, so no request can come earlier.
   */
  readonly server = new RowServer();

  protected fetchResource(request: PageRequest): Observable<PageResult<Row>> {
    return this.server.read(request);
  }
}

describe('PaginatedResourceStore', () => {
  let store: RowStore;
  let server: RowServer;
  let resource: PageResult<Row>;
  let isLoading: boolean;
  let hasReachedEnd: boolean;
  let hasFailed: boolean;

  const getIds = () => resource.results.map(({ id }) => id);
  const getOffsets = () => server.requests.map(({ offset }) => offset);
  // These 500 ms cover the search debounce of 300 ms and the 50 ms of the request that follows it.
  const answer = () => vi.advanceTimersByTime(10 * LATENCY);
  const loadNextPage = () => {
    store.nextPage();
    answer();
  };

  // Fake timers come first, so that no delay is started on the real clock. The variables stay
  // undefined until `initialise` gives the store its state.
  beforeEach(() => {
    vi.useFakeTimers();
    store = TestBed.configureTestingModule({ providers: [RowStore] }).inject(RowStore);
    server = store.server;
    store.resource$.subscribe((value) => (resource = value));
    store.isLoading$.subscribe((value) => (isLoading = value));
    store.hasReachedEnd$.subscribe((value) => (hasReachedEnd = value));
    store.hasFailed$.subscribe((value) => (hasFailed = value));
  });

  afterEach(() => vi.useRealTimers());

  // Removes the row on both sides, as a client does after a successful delete; `server.remove`
  // alone plays another user.
  const removeHere = (id: number) => {
    server.remove(id);
    store.removeItem((row) => row.id === id);
  };

  it.each([
    { how: 'by this client', remove: () => [3, 20, 31].forEach(removeHere) },
    { how: 'by others, beyond the rows held', remove: () => server.remove(40, 120, 200) },
    {
      how: 'while a page is on its way',
      // The page asked for at offset 32 brings rows 33 to 48 although three rows go meanwhile. The
      // offset falls to 29 and then rises by 16 to 45, which is where row 49 now stands.
      remove: () => {
        store.nextPage();
        [3, 20, 31].forEach(removeHere);
      },
    },
  ])('scrolls through 200 rows when a page fails and three rows are removed $how', ({ remove }) => {
    store.initialise({ page: 1, limit: 16 });
    answer();
    loadNextPage();
    remove();
    // Delivers the page still pending in the third case; in the other two nothing is on its way.
    answer();
    server.isDown = true;
    loadNextPage();
    expect([isLoading, hasFailed]).toEqual([false, true]);
    server.isDown = false;

    // The bound stops the loop if the end is never reached; 200 rows in pages of 16 need 13
    // requests.
    for (let page = 0; page < 20 && !hasReachedEnd; page++) {
      loadNextPage();
    }

    expect(hasReachedEnd).toBe(true);
    const remaining = server.rows.map(({ id }) => id);
    expect(getIds().filter((id) => remaining.includes(id))).toEqual(remaining);
  });

  it('holds each row once when rows are added before the next page', () => {
    store.initialise({ page: 1, limit: 20 });
    answer();
    // With 45 rows in front, the request at offset 40 brings five new rows and then rows 1 to 15
    // again, which are dropped. The offset still moves on by the full 20.
    server.rows = [...Array.from({ length: 45 }, (_, index) => ({ id: 1000 + index })), ...server.rows];

    for (let page = 0; page < 20 && !hasReachedEnd; page++) {
      loadNextPage();
    }

    expect(hasReachedEnd).toBe(true);
    expect(new Set(getIds()).size).toBe(getIds().length);
    expect(getIds().filter((id) => id <= 200)).toHaveLength(200);
  });

  it('asks by the rows held, one page at a time, and not beyond the end', () => {
    server.rows.length = 40;
    store.initialise({ page: 1, limit: 16 });
    // An empty list counts as ended even while it loads, and so the `nextPage` below asks for
    // nothing.
    expect([isLoading, hasReachedEnd]).toEqual([true, true]);
    store.nextPage();
    answer();
    loadNextPage();
    loadNextPage();
    loadNextPage();

    expect(getOffsets()).toEqual([0, 16, 32]);
    expect(resource.results).toHaveLength(40);
  });

  it('stops at an empty page, whatever the count says', () => {
    server.rows.length = 10;
    // This answer comes synchronously, so the case needs no waiting.
    vi.spyOn(server, 'read').mockImplementation(({ offset }) =>
      of({ count: 12, results: server.rows.slice(offset, offset + 10) }),
    );
    store.initialise({ page: 1, limit: 10 });
    expect(hasReachedEnd).toBe(false);

    store.nextPage();

    // The offset of 10 was short of the count of 12; the empty page lifts it to 12.
    expect(hasReachedEnd).toBe(true);
    expect(resource).toEqual({ count: 12, results: server.rows });
  });

  it('asks for the first page again when that one failed', () => {
    server.isDown = true;
    store.initialise({ page: 1, limit: 16 });
    answer();
    // The failure keeps the empty list from counting as ended; otherwise `nextPage` would do
    // nothing here.
    expect([isLoading, hasFailed, hasReachedEnd]).toEqual([false, true, false]);

    server.isDown = false;
    // The page number stays 1, but the query is a new object, which is enough to start the request
    // again.
    loadNextPage();

    expect(getOffsets()).toEqual([0, 0]);
    expect([hasFailed, getIds().length]).toEqual([false, 16]);
  });

  it('replaces the rows by those of a search, and drops the page that was on its way', () => {
    server.rows[99].name = 'ann';
    store.initialise({ page: 1, limit: 16 });
    answer();
    const search = store.createAndListenToSearch();
    search.setValue('an');
    search.setValue('ann');
    // One millisecond short of the debounce, so page 2 is requested first and then abandoned when
    // the search starts. The text `an` is never sent, since `ann` restarted the wait.
    vi.advanceTimersByTime(299);
    store.nextPage();
    answer();

    expect(server.requests.map((request) => [request.offset, request.search])).toEqual([
      [0, undefined],
      [16, undefined],
      [0, 'ann'],
    ]);
    expect(resource).toEqual({ count: 1, results: [{ id: 100, name: 'ann' }] });
  });

  it('shows no rows of the former search when the next one fails', () => {
    store.initialise({ page: 1, limit: 16 });
    answer();
    server.isDown = true;
    store.patchQuery({ page: 1, search: 'ann' });
    answer();
    // A failed first page empties the list, while a failed later page keeps what is held.
    expect([hasFailed, getIds()]).toEqual([true, []]);

    server.isDown = false;
    server.rows[99].name = 'ann';
    loadNextPage();

    expect([hasFailed, getIds()]).toEqual([false, [100]]);
  });

  it('reads page 1 again on a refresh, and keeps the rows until it has arrived', () => {
    store.initialise({ page: 1, limit: 16 });
    answer();
    loadNextPage();

    store.refreshQuery();
    expect(getIds()).toHaveLength(32);
    answer();
    // The query already has page 1 here; its new object alone triggers the request.
    store.refreshQuery();
    answer();

    expect(getOffsets()).toEqual([0, 16, 0, 0]);
    expect(getIds()).toHaveLength(16);
  });

  it.each([
    ['refreshRows', 'nextPage'],
    ['nextPage', 'refreshRows'],
  ] as const)('neither loses nor revives a row between %s and %s', (...calls) => {
    store.initialise({ page: 1, limit: 16 });
    answer();
    removeHere(3);
    // In either order the page request goes through, and the reload starts over once loading has
    // ended or the rows have changed.
    for (const call of calls) store[call]();
    removeHere(9);
    answer();
    // Of the first 16 rows 14 remain, and the page adds 16, which makes 30. The next page makes
    // 46.
    expect(getIds()).toEqual(server.rows.slice(0, 30).map(({ id }) => id));
    loadNextPage();

    expect(getIds()).toEqual(server.rows.slice(0, 46).map(({ id }) => id));
  });

  it('changes single rows and the count', () => {
    server.rows.length = 3;
    // Without a limit the store sends none, and the fake server falls back to 10.
    store.initialise({ page: 1 });
    answer();

    store.addItem({ item: { id: 8 } });
    store.addItem({ item: { id: 9 }, position: 'end' });
    // Row 9 is held already, so it is merged in place and the count stays 5.
    store.addItem({ item: { id: 9, name: 'nine' }, position: 'end' });
    store.patchItem({ find: ({ id }) => id === 1, newItem: { name: 'one' } });
    store.patchItem({ find: ({ id }) => id === 77, newItem: { name: 'nobody' } });
    expect(resource).toEqual({
      count: 5,
      results: [{ id: 8 }, { id: 1, name: 'one' }, { id: 2 }, { id: 3 }, { id: 9, name: 'nine' }],
    });

    // Two rows go, yet each call lowers the count by just one, even the next one, which matches
    // nothing: 5, 4, 3, and then 4 after the increment.
    store.removeItem(({ id }) => id > 7);
    store.removeItem(() => false);
    store.incrementCount();
    expect([resource.count, getIds()]).toEqual([4, [1, 2, 3]]);
  });
});
