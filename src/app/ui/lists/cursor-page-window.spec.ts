/*
 * Plays the steps of a scroll on a window of at most two pages: drop the far page, take the
 * address at the near edge, add the page fetched from there.
 */
import { getCursorUrl, getPagesInOrder, onFetchPageSuccess, onScrollTo } from './cursor-page-window';
import { CursorPage, ListSide } from './list.models';

const toPage = (number: number): CursorPage<number> => ({
  results: [number],
  previous: `before ${number}`,
  next: `after ${number}`,
});

describe('CursorPageWindow', () => {
  // With pages 0 and 1 held, going down drops 0, asks for "after 1" and stores the answer as 2.
  // From page 0 alone, going up stores -1, which has to be read before 0.
  it.each<{ held: number[]; to: ListSide; url: string; shown: number[] }>([
    { held: [0], to: 'bottom', url: 'after 0', shown: [0, 1] },
    { held: [0, 1], to: 'bottom', url: 'after 1', shown: [1, 2] },
    { held: [1, 2], to: 'top', url: 'before 1', shown: [0, 1] },
    { held: [0], to: 'top', url: 'before 0', shown: [-1, 0] },
    { held: [-2, -1], to: 'bottom', url: 'after -1', shown: [-1, 0] },
  ])('moves from the pages $held to the $to', ({ held, to, url, shown }) => {
    const pages = Object.fromEntries(held.map((number) => [number, toPage(number)]));

    const scrolled = onScrollTo(to, pages);
    expect(getCursorUrl(to === 'top' ? 'previous' : 'next', scrolled)).toBe(url);
    const page = toPage(to === 'top' ? shown[0] : shown[1]);

    // `shown` lists the window from top to bottom, so the new page is its first number going up
    // and its last going down.
    expect(getPagesInOrder(onFetchPageSuccess(to, page, scrolled)).flatMap(({ results }) => results)).toEqual(
      shown,
    );
  });

  it('has no address to go on from while it is empty', () => {
    expect(getCursorUrl('next', onScrollTo('bottom', {}))).toBeUndefined();
  });
});
