import { defer, map, Observable, of, switchMap } from 'rxjs';
import { PageAnswer, PageResult } from './list.models';
import { getNewRows, getRowId } from './page-requests';

/**
 * A list that the API pages by offset, and that is read page by page while rows come and go. A slice of the
 * global store keeps it with the functions below:
 *
 *     on(Actions.getVenues, (state) => ({ ...state, venues: startLoading(state.venues) })),
 *     on(Actions.getVenuesSuccess, (state, { page }) => ({ ...state, venues: addPage(state.venues, page) })),
 *     on(Actions.getVenuesFailure, (state) => ({ ...state, venues: failLoading(state.venues) })),
 *
 * and its effect reads the page with `readNextPage`.
 */
export interface OffsetList<T> {
  /** The rows that are held, and the number of those that the server has. */
  resource: PageResult<T>;
  /** Where the next page starts. Too low a number repeats rows, too high a number would lose some. */
  offset: number;
  /** The server doesn't count the rows, and another page may follow. */
  hasMore: boolean;
  isLoading: boolean;
  /** The latest request failed; what is shown may be incomplete, or empty for want of an answer. */
  hasFailed: boolean;
  /** At the end rows were missing, so the list is read once more, in one request. */
  isSecondReading: boolean;
}

export const EMPTY_LIST: OffsetList<never> = {
  resource: { count: 0, results: [] },
  offset: 0,
  hasMore: false,
  isLoading: false,
  hasFailed: false,
  isSecondReading: false,
};

type ReadRange<T> = (range: { offset: number; limit: number }) => Observable<PageAnswer<T>>;

/** However often rows come and go, a list is read anew no more than this. */
const MOST_READINGS = 3;

export function startLoading<T>(list: OffsetList<T>): OffsetList<T> {
  return { ...list, isLoading: true, hasFailed: false };
}

export function failLoading<T>(list: OffsetList<T>): OffsetList<T> {
  return { ...list, isLoading: false, hasFailed: true };
}

/** Each row is held once. */
export function addPage<T>(
  list: OffsetList<T>,
  { count, results: page, hasMore = false }: PageResult<T>,
  idOf: (row: T) => unknown = getRowId,
): OffsetList<T> {
  const held = list.resource.results;
  const results = [...held, ...getNewRows(page, held, idOf)];
  // An empty page ends the list, whatever its count says.
  const readTo = page.length ? getNextOffset(list, count) + page.length : count;
  // Others have put them above the place of reading.
  const lacksRows = page.length > 0 && !hasMore && readTo >= count && results.length < count;
  const startsAgain = lacksRows && !list.isSecondReading;
  return {
    ...list,
    resource: { count, results },
    offset: startsAgain ? 0 : readTo,
    hasMore,
    isLoading: false,
    hasFailed: false,
    isSecondReading: list.isSecondReading || startsAgain,
  };
}

/** A row that is held already is brought up to date where it stands. */
export function addItem<T>(
  list: OffsetList<T>,
  item: T,
  position: 'start' | 'end' = 'start',
  idOf: (row: T) => unknown = getRowId,
): OffsetList<T> {
  const { count, results } = list.resource;
  if (results.some((held) => idOf(held) === idOf(item))) return updateItem(list, item, idOf);
  return {
    ...list,
    resource: { count: count + 1, results: position === 'end' ? [...results, item] : [item, ...results] },
    // Nobody knows on which page the server lists the row, but a complete list stays so.
    offset: !list.isLoading && hasReachedEnd(list) ? count + 1 : list.offset,
  };
}

export function updateItem<T>(
  list: OffsetList<T>,
  item: T,
  idOf: (row: T) => unknown = getRowId,
): OffsetList<T> {
  const results = list.resource.results.map((held) =>
    idOf(held) === idOf(item) ? { ...held, ...item } : held,
  );
  return { ...list, resource: { ...list.resource, results } };
}

export function removeItems<T>(list: OffsetList<T>, isRemoved: (row: T) => boolean): OffsetList<T> {
  const { count, results } = list.resource;
  const kept = results.filter((row) => !isRemoved(row));
  const removed = results.length - kept.length;
  return {
    ...list,
    resource: { count: Math.max(0, count - removed), results: kept },
    offset: Math.max(0, list.offset - removed),
  };
}

/** An empty list counts as ended, so that nobody asks for a second page before the first is there. */
export function hasReachedEnd({ resource, offset, hasMore, hasFailed }: OffsetList<unknown>): boolean {
  return !hasFailed && !hasMore && offset >= resource.count;
}

/** When the list has come to end elsewhere while the page was on its way, that one is read again from there. */
export function readNextPage<T>(
  getList: () => OffsetList<unknown>,
  pageSize: number,
  read: ReadRange<T>,
  offset = getList().offset,
): Observable<PageResult<T>> {
  const { isSecondReading, resource } = getList();
  const limit = isSecondReading ? Math.max(resource.count, pageSize) : pageSize;
  return readPage(read, offset, limit).pipe(
    switchMap((page) => {
      const nextOffset = getNextOffset(getList(), page.count);
      return nextOffset === offset ? of(page) : readNextPage(getList, pageSize, read, nextOffset);
    }),
  );
}

/**
 * Reads the list from its start: as many rows as are held, or only the first page. An answer older than a change to
 * the rows would undo it, so the list is read once more then.
 */
export function rereadRows<T>(
  getList: () => OffsetList<unknown>,
  pageSize: number,
  read: ReadRange<T>,
  firstPageOnly = false,
  readings = MOST_READINGS,
): Observable<PageResult<T>> {
  return defer(() => {
    const { resource } = getList();
    const limit = firstPageOnly ? pageSize : Math.max(resource.results.length, pageSize);
    return readPage(read, 0, limit).pipe(
      switchMap((page) =>
        readings > 1 && getList().resource !== resource
          ? rereadRows(getList, pageSize, read, firstPageOnly, readings - 1)
          : of(page),
      ),
    );
  });
}

/** Where neither a count nor an address of the next page tells, only a page that isn't full is the last. */
function readPage<T>(read: ReadRange<T>, offset: number, limit: number): Observable<PageResult<T>> {
  return read({ offset, limit }).pipe(
    map(({ count, results, next }) => {
      if (typeof count === 'number') return { count, results };
      const hasNext = next === undefined ? results.length >= limit : !!next;
      return { count: offset + results.length, results, hasMore: hasNext && results.length > 0 };
    }),
  );
}

/** A count lower than the known one tells that rows went unnoticed, and may have moved the others up. */
function getNextOffset({ resource, offset }: OffsetList<unknown>, count: number): number {
  return Math.max(0, offset - Math.max(0, resource.count - count));
}
