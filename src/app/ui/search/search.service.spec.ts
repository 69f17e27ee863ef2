/*
 * Checks when a search term is told, under fake timers, and which items a term finds.
 */
import { FormControl } from '@angular/forms';
import { SearchService } from './search.service';

it('gives a trimmed term once the typing stops, and none twice', () => {
  vi.useFakeTimers();
  const control = new FormControl('', { nonNullable: true });
  const terms: string[] = [];
  new SearchService().getSearchObservable(control).subscribe((term) => terms.push(term));

  // 299 falls just short of the debounce of 300, so 'abc' replaces 'ab' before that is told.
  for (const [text, pause] of [
    ['ab', 299],
    ['abc', 300],
    ['abc ', 300],
    ['', 300],
  ] as const) {
    control.setValue(text);
    vi.advanceTimersByTime(pause);
  }

  // The first '' is the initial term; 'abc ' is trimmed to a repeated 'abc' and dropped.
  expect(terms).toEqual(['', 'abc', '']);
  vi.useRealTimers();
});

it('finds items by any of the keys, in any case', () => {
  const items = [
    { name: 'Marketing', place: null },
    { name: 'Law', place: 'Summit Hall' },
    { name: 'Tax', place: '' },
  ];

  const found = new SearchService().getFilteredCollection(items, 'MA', ['name', 'place']);

  expect(found).toEqual([items[0]]);
  // Only the second key matches here, inside "Summit".
  expect(new SearchService().getFilteredCollection(items, 'mm', ['name', 'place'])).toEqual([items[1]]);
});
