import { CursorPage, ListSide } from './list.models';

/**
 * A few neighbouring pages of a long list, by page number, for a slice of the global store. Pages above the
 * first one shown have numbers below 0; use `getPagesInOrder` to read them, an object's own order is another.
 */
export type CursorPageWindow<T> = Record<number, CursorPage<T>>;

export function getPagesInOrder<T>(pages: CursorPageWindow<T>): CursorPage<T>[] {
  return getNumbers(pages).map((number) => pages[number]);
}

/** Makes room for one more page on the given side by dropping the page on the far one. */
export function onScrollTo<T>(
  direction: ListSide,
  pages: CursorPageWindow<T>,
  maximum = 2,
): CursorPageWindow<T> {
  const numbers = getNumbers(pages);
  const remaining = { ...pages };
  if (numbers.length && numbers.length + 1 > maximum) {
    delete remaining[direction === 'top' ? numbers[numbers.length - 1] : numbers[0]];
  }
  return remaining;
}

export function onFetchPageSuccess<T>(
  direction: ListSide,
  page: CursorPage<T>,
  pages: CursorPageWindow<T>,
): CursorPageWindow<T> {
  const numbers = getNumbers(pages);
  if (!numbers.length) {
    return { 0: page };
  }
  return { ...pages, [direction === 'top' ? numbers[0] - 1 : numbers[numbers.length - 1] + 1]: page };
}

export function getCursorUrl<T>(which: 'previous' | 'next', pages: CursorPageWindow<T>): string | undefined {
  const inOrder = getPagesInOrder(pages);
  return (which === 'previous' ? inOrder[0]?.previous : inOrder.at(-1)?.next) ?? undefined;
}

function getNumbers<T>(pages: CursorPageWindow<T>): number[] {
  return Object.keys(pages)
    .map(Number)
    .sort((a, b) => a - b);
}
