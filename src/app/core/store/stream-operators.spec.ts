/*
 * Checks the stream operators by what they let through, in which order and at what time. The tests
 * that depend on time push values through a subject and move fake timers by hand, so that the
 * expected lists follow from exact milliseconds.
 */
import { concat, from, of, Subject, throwError, toArray } from 'rxjs';
import { debounceDistinct, debugLog, filterNil, refreshMap } from './stream-operators';

describe('stream operators', () => {
  it('drops only what is missing', () => {
    let passed: unknown;
    from([0, null, false, undefined, ''])
      .pipe(filterNil(), toArray())
      .subscribe((values) => (passed = values));

    expect(passed).toEqual([0, false, '']);
  });

  it('holds nothing back from what it logs', () => {
    const log = vi.spyOn(console, 'log').mockReturnValue();
    const passed: unknown[] = [];
    concat(
      of(1),
      throwError(() => 'lost'),
    )
      .pipe(debugLog('Menu'))
      .subscribe({ next: (value) => passed.push(value), error: (error) => passed.push(error) });

    expect(passed).toEqual([1, 'lost']);
    // The second argument, the style, is skipped.
    expect(log.mock.calls.map(([line, , value]) => [line, value])).toEqual([
      ['%c[Menu: Next]', 1],
      ['%c[Menu: Error]', 'lost'],
    ]);
    log.mockRestore();
  });

  it('reloads once a second at most, and always after the last message', () => {
    vi.useFakeTimers();
    const message$ = new Subject<number>();
    const reloads: number[] = [];
    message$.pipe(refreshMap((message) => of(message))).subscribe((message) => reloads.push(message));

    for (let message = 1; message <= 100; message++) {
      message$.next(message);
      vi.advanceTimersByTime(25);
    }
    // Message n comes at (n - 1) * 25 ms. The first reload holds the line until 1000 ms, when 40
    // is the newest, and that one until 2000 ms, when 80 is.
    expect(reloads).toEqual([1, 40, 80]);
    // Moves the clock from 2500 to 3000 ms, where the third pause ends and message 100 gets its
    // turn.
    vi.advanceTimersByTime(500);
    vi.useRealTimers();

    expect(reloads).toEqual([1, 40, 80, 100]);
  });

  it('passes the last value of a burst, unless its content is that of the one before', () => {
    vi.useFakeTimers();
    const value$ = new Subject<unknown>();
    const passed: unknown[] = [];
    value$.pipe(debounceDistinct(10)).subscribe((value) => passed.push(value));

    // The second burst has the content of the first in another order of keys and is dropped. The
    // fourth has as many keys as the third, but another name, and passes.
    const bursts = [
      [{ size: 1 }, { size: [800, 600], at: undefined }],
      [{ at: undefined, size: [800, 600] }],
      [{ size: [800, 601], at: undefined }],
      [{ size: [800, 601], on: undefined }],
      [null],
      [new Date(1)],
      [new Date(2)],
    ];
    for (const burst of bursts) {
      burst.forEach((value) => value$.next(value));
      vi.advanceTimersByTime(20);
    }
    vi.useRealTimers();

    expect(passed).toEqual([bursts[0][1], ...bursts.slice(2).flat()]);
  });
});
