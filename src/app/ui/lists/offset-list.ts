import { map, Observable } from 'rxjs';
import { PageAnswer, PageResult } from './list.models';
import { getNewRows, getRowId } from './page-requests';

/**
 * A list that the API pages by offset. A slice of the global store keeps it with the functions below:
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
  /** Where the next page starts. */
  offset: number;
  isLoading: boolean;
  /** The latest request failed; what is shown may be incomplete, or empty for want of an answer. */
  hasFailed: boolean;
}

export const EMPTY_LIST: OffsetList<never> = {
  resource: { count: 0, results: [] },
  offset: 0,
  isLoading: false,
  hasFailed: false,
};

type ReadRange<T> = (range: { offset: number; limit: number }) => Observable<PageAnswer<T>>;

export function startLoading<T>(list: OffsetList<T>): OffsetList<T> {
  return { ...list, isLoading: true, hasFailed: false };
}

export function failLoading<T>(list: OffsetList<T>): OffsetList<T> {
  return { ...list, isLoading: false, hasFailed: true };
}

/** Each row is held once. */
export function addPage<T>(
  list: OffsetList<T>,
  { count, results: page }: PageResult<T>,
  idOf: (row: T) => unknown = getRowId,
): OffsetList<T> {
  const held = list.resource.results;
  return {
    resource: { count, results: [...held, ...getNewRows(page, held, idOf)] },
    // An empty page ends the list, whatever its count says.
    offset: page.length ? list.offset + page.length : count,
    isLoading: false,
    hasFailed: false,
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
    offset: hasReachedEnd(list) ? count + 1 : list.offset,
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
  return { ...list, resource: { count: count - removed, results: kept }, offset: list.offset - removed };
}

/** An empty list counts as ended, so that nobody asks for a second page before the first is there. */
export function hasReachedEnd({ resource, offset, hasFailed }: OffsetList<unknown>): boolean {
  return !hasFailed && offset >= resource.count;
}

export function readNextPage<T>(
  { offset }: OffsetList<unknown>,
  pageSize: number,
  read: ReadRange<T>,
): Observable<PageResult<T>> {
  return readPage(read, offset, pageSize);
}

/** Reads as many rows as are held again. */
export function rereadRows<T>(
  { resource }: OffsetList<unknown>,
  pageSize: number,
  read: ReadRange<T>,
): Observable<PageResult<T>> {
  return readPage(read, 0, Math.max(resource.results.length, pageSize));
}

/** Where the server doesn't count its rows, a full page tells that another may follow. */
function readPage<T>(read: ReadRange<T>, offset: number, limit: number): Observable<PageResult<T>> {
  return read({ offset, limit }).pipe(
    map(({ count, results }) => ({
      count: count ?? offset + results.length + Number(results.length >= limit),
      results,
    })),
  );
}
