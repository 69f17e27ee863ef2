import {
  animationFrameScheduler,
  defer,
  interval,
  map,
  MonoTypeOperatorFunction,
  startWith,
  switchMap,
  takeWhile,
} from 'rxjs';

const ROWS_PER_FRAME = 1;

/**
 * Lets new rows into a list frame by frame, outwards from those that it has. A whole page at once would
 * stop a slow phone in the middle of a scroll. It begins with as many as somebody comes back to.
 */
export function fewAtATime<T extends { id: number }>(first = ROWS_PER_FRAME): MonoTypeOperatorFunction<T[]> {
  return (rows$) =>
    defer(() => {
      let shown = new Set<number>();
      const grow = (rows: T[]): T[] => {
        const isShown = ({ id }: T) => shown.has(id);
        const start = Math.max(0, rows.findIndex(isShown) - ROWS_PER_FRAME);
        const more = shown.size ? ROWS_PER_FRAME : first;
        const grown = rows.slice(start, rows.map(isShown).lastIndexOf(true) + 1 + more);
        shown = new Set(grown.map(({ id }) => id));
        return grown;
      };
      return rows$.pipe(
        switchMap((rows) =>
          interval(0, animationFrameScheduler).pipe(
            startWith(0),
            map(() => grow(rows)),
            takeWhile(({ length }) => length < rows.length, true),
          ),
        ),
      );
    });
}
