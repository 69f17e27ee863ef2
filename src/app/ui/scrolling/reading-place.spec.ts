/*
 * Checks that `ReadingPlace` returns to the same row, whatever the view did by itself when rows
 * above went. The elements are never laid out, so offsets and lengths are computed from the number
 * and order of the rows.
 */
import { ReadingPlace } from './reading-place';

const [ROW, VIEW, LOADER] = [80, 500, 50];

describe('ReadingPlace', () => {
  it.each([
    { view: 'stayed where it was', at: 2600, added: 20 },
    { view: 'was pushed to the end of the rows that were left', at: 20 * ROW + LOADER - VIEW, added: 20 },
    { view: 'was pushed to the top', at: 0, added: 20 },
    { view: 'was pushed to the new end', at: 30 * ROW + LOADER - VIEW, added: 10 },
  ])('holds the row when a page above gives way to one below, and the view $view', ({ at, added }) => {
    const list = document.createElement('div');
    const append = (count: number) => {
      for (let i = 0; i < count; i++) {
        const row = document.createElement('div');
        row.dataset['row'] = '';
        // A removed row has no parent and so no `offsetParent`, which is how `restore` knows to
        // pass it over.
        Object.defineProperties(row, {
          offsetParent: { get: () => row.parentElement },
          offsetTop: { get: () => [...list.children].indexOf(row) * ROW },
          offsetHeight: { value: ROW },
        });
        list.append(row);
      }
    };
    const scroller = Object.defineProperties(document.createElement('div'), {
      clientHeight: { value: VIEW },
      scrollHeight: { get: () => list.children.length * ROW + LOADER },
      scrollTo: { value: ({ top }: { top: number }) => (scroller.scrollTop = top) },
    });
    append(40);
    const place = new ReadingPlace(list, scroller);
    // Row 32, counted from 0, is now the first in sight: it spans 2560 to 2640.
    scroller.scrollTop = 2600;
    place.note(true);

    [...list.children].slice(0, 20).forEach((row) => row.remove());
    append(added);
    scroller.scrollTop = at;
    place.restore();

    // Row 32 has become row 12, its top went from 2560 to 960, and so 2600 - 1600 = 1000 in each
    // case.
    expect(scroller.scrollTop).toBe(2600 - 20 * ROW);
  });
});
