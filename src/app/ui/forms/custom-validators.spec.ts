/*
 * Checks the validators with one table: each row names the error key, which is the test's title
 * too, then the values that must pass and those that must fail.
 */
import { FormControl, ValidatorFn } from '@angular/forms';
import { CustomValidators } from './custom-validators';

describe('CustomValidators', () => {
  it.each<[string, ValidatorFn, string[], string[]]>([
    ['containsMixedCase', CustomValidators.containsMixedCase, ['aB'], ['', 'ab1', 'AB', 'äÖ']],
    ['containsNumber', CustomValidators.containsNumber, ['a1'], ['', 'a', '٣']],
    [
      'containsSpecialChar',
      CustomValidators.containsSpecialChar,
      [...`$&+,:;=?@#|'<>.^*()%!-`],
      ['', 'a', ...'_"/\\[]{}~` '],
    ],
    ['whitespace', CustomValidators.notWhitespaceValidator(), ['', ' a '], ['   ']],
    ['minDate', CustomValidators.minDate('2026-05-02'), ['', '2026-05-02'], ['2026-05-01']],
    ['maxDate', CustomValidators.maxDate('2026-05-02'), ['', '2026-05-02'], ['2026-05-03']],
  ])('%s', (error, validator, right, wrong) => {
    // A valid control gives null, hence the fallback. The key's presence counts, whatever its
    // value.
    const fails = (value: string) => error in (validator(new FormControl(value)) ?? {});
    // Comparing lists instead of booleans makes a failure name the offending values.
    expect(right.filter(fails)).toEqual([]);
    expect(wrong.filter((value) => !fails(value))).toEqual([]);
  });
});
