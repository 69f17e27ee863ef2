/*
 * Moves a window of at most two pages up and down, passing each state on to the next function as a
 * reducer would.
 */
import { ListSide } from './list.models';
import {
  EMPTY_WINDOW,
  getAdjoiningNumber,
  getCursorUrl,
  getRows,
  onFetchPageFailure,
  onFetchPageSuccess,
  onScrollTo,
  WindowedList,
} from './page-window';

/**
 * The one row of a page is its own number, so `getRows` tells which pages are held and in what
 * order.
 */
const toPage = (number: number) => ({
  number,
  results: [number],
  previous: `before ${number}`,
  next: `after ${number}`,
});

type List = WindowedList<ReturnType<typeof toPage>>;

/**
 * The first page gets key 0 whatever its number: pages 5 and 6 lie under 0 and 1. A third page
 * would push out the first.
 */
const hold = (...numbers: number[]): List =>
  numbers.reduce<List>((list, number) => onFetchPageSuccess('bottom', toPage(number), list), EMPTY_WINDOW);

describe('a window of pages', () => {
  it.each<{ held: number[]; to: ListSide; url: string; number: number; shown: number[] }>([
    { held: [5], to: 'bottom', url: 'after 5', number: 6, shown: [5, 6] },
    { held: [5, 6], to: 'bottom', url: 'after 6', number: 7, shown: [6, 7] },
    { held: [6, 7], to: 'top', url: 'before 6', number: 5, shown: [5, 6] },
    { held: [5], to: 'top', url: 'before 5', number: 4, shown: [4, 5] },
  ])('moves from the pages $held to the $to', ({ held, to, url, number, shown }) => {
    // From pages 6 and 7, going up stores page 5 under key -1 and drops key 1, which leaves 5 and
    // 6.
    const list = onScrollTo(to, hold(...held));
    expect(getCursorUrl(to === 'top' ? 'previous' : 'next', list.pages)).toBe(url);
    expect(getAdjoiningNumber(to, list.pages)).toBe(number);

    const { pages, loadingSide } = onFetchPageSuccess(to, toPage(number), list);
    expect([getRows(pages), loadingSide]).toEqual([shown, undefined]);
  });

  it('keeps its pages and tells the side when one fails, until that one is asked for again', () => {
    const failed = onFetchPageFailure(onScrollTo('top', hold(5, 6)));
    expect([getRows(failed.pages), failed.loadingSide, failed.failedSide]).toEqual([
      [5, 6],
      undefined,
      'top',
    ]);
    // Asking again clears the failed side at once, before the answer is known.
    expect(onScrollTo('top', failed)).toMatchObject({ loadingSide: 'top', failedSide: undefined });
  });

  it('has nothing to go on from while it is empty', () => {
    expect(getCursorUrl('next', {})).toBeUndefined();
    expect(getAdjoiningNumber('bottom', {})).toBeUndefined();
  });
});
