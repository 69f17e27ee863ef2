/*
 * Tests two operators: one drops null and undefined but keeps other falsy values, the other waits
 * for a pause and compares by content.
 */
import { from, Subject, toArray } from 'rxjs';
import { debounceDistinct, filterNil } from './stream-operators';

describe('stream operators', () => {
  it('drops only what is missing', () => {
    let passed: unknown;
    from([0, null, false, undefined, ''])
      .pipe(filterNil(), toArray())
      .subscribe((values) => (passed = values));

    expect(passed).toEqual([0, false, '']);
  });

  it('passes the last value of a burst, unless its content is that of the one before', () => {
    vi.useFakeTimers();
    const value$ = new Subject<unknown>();
    const passed: unknown[] = [];
    value$.pipe(debounceDistinct(10)).subscribe((value) => passed.push(value));

    // The second burst has the content of the first in another order of keys. The later ones
    // differ by one number, by the name of a key whose value is undefined, or by the time of a
    // date.
    const bursts = [
      [{ size: 1 }, { size: [800, 600], at: undefined }],
      [{ at: undefined, size: [800, 600] }],
      [{ size: [800, 601], at: undefined }],
      [{ size: [800, 601], on: undefined }],
      [null],
      [new Date(1)],
      [new Date(2)],
    ];
    // 20 ms outlast the debounce of 10, so each burst is over before the next begins.
    for (const burst of bursts) {
      burst.forEach((value) => value$.next(value));
      vi.advanceTimersByTime(20);
    }
    vi.useRealTimers();

    // Only the last value of the first burst passes, the second burst is dropped as a repeat, and
    // all from the third on pass.
    expect(passed).toEqual([bursts[0][1], ...bursts.slice(2).flat()]);
  });
});
