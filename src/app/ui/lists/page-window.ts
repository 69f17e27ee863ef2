import { CursorPage, ListSide } from './list.models';
import { getNewRows, getRowId } from './page-requests';

/**
 * A few neighbouring pages of a long list. Those above the first one shown may have numbers below 0, so read
 * them with `getPagesInOrder`: an object's own order is another.
 */
export type PageWindow<P> = Record<number, P>;
export type CursorPageWindow<T> = PageWindow<CursorPage<T>>;

/** A page that the API knows by its number, counted from 0. */
export interface NumberedPage<T> {
  number: number;
  results: T[];
  next?: string | null;
}

/**
 * A long list that a slice of the global store holds in part, and that goes on at both ends:
 *
 *     on(Actions.scrollTo, (state, { position }) => onScrollTo(position, state)),
 *     on(Actions.fetchPageSuccess, (state, { position, page }) => onFetchPageSuccess(position, page, state)),
 *     on(Actions.fetchPageFailure, onFetchPageFailure),
 *
 * What its effect asks for is told by `getCursorUrl` or `getAdjoiningNumber`.
 */
export interface WindowedList<P> {
  pages: PageWindow<P>;
  /** Where a page is on its way. */
  loadingSide: ListSide | undefined;
  /** Where the last page could not be read. */
  failedSide: ListSide | undefined;
}

export const EMPTY_WINDOW: WindowedList<never> = { pages: {}, loadingSide: undefined, failedSide: undefined };

export function onScrollTo<L extends WindowedList<unknown>>(direction: ListSide, list: L): L {
  return list.loadingSide ? list : { ...list, loadingSide: direction, failedSide: undefined };
}

/** The far page goes only now that the new one is there, so that a failure costs nothing. */
export function onFetchPageSuccess<P, L extends WindowedList<P>>(
  direction: ListSide,
  page: P,
  list: L,
  maximum = 2,
): L {
  const numbers = getPageNumbers(list.pages);
  const isOnTop = direction === 'top';
  const number = isOnTop ? (numbers.at(0) ?? 1) - 1 : (numbers.at(-1) ?? -1) + 1;
  const pages = { ...list.pages, [number]: page };
  if (numbers.length >= maximum) delete pages[numbers.at(isOnTop ? -1 : 0)!];
  return { ...list, pages, loadingSide: undefined, failedSide: undefined };
}

export function onFetchPageFailure<L extends WindowedList<unknown>>(list: L): L {
  return { ...list, loadingSide: undefined, failedSide: list.loadingSide };
}

export function getPagesInOrder<P>(pages: PageWindow<P>): P[] {
  return getPageNumbers(pages).map((number) => pages[number]);
}

/** A row that two pages list, since the server's order has shifted between them, comes once. */
export function getRows<T>(pages: PageWindow<{ results: T[] }>): T[] {
  return getNewRows(
    getPagesInOrder(pages).flatMap(({ results }) => results),
    [],
    getRowId,
  );
}

/** The address of the page that comes before or after those held. */
export function getCursorUrl<T>(which: 'previous' | 'next', pages: CursorPageWindow<T>): string | undefined {
  const inOrder = getPagesInOrder(pages);
  return (which === 'previous' ? inOrder.at(0)?.previous : inOrder.at(-1)?.next) ?? undefined;
}

/** The number of the page that comes above or below those held; an empty page is the last. */
export function getAdjoiningNumber<T>(
  side: ListSide,
  pages: PageWindow<NumberedPage<T>>,
): number | undefined {
  const inOrder = getPagesInOrder(pages);
  if (side === 'top') {
    const first = inOrder.at(0);
    return first?.number ? first.number - 1 : undefined;
  }
  const last = inOrder.at(-1);
  return last?.next && last.results.length ? last.number + 1 : undefined;
}

export function getPageNumbers(pages: PageWindow<unknown>): number[] {
  return Object.keys(pages)
    .map(Number)
    .sort((a, b) => a - b);
}
