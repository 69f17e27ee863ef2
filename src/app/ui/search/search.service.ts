import { Injectable } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { debounceTime, distinctUntilChanged, map, Observable, share, startWith } from 'rxjs';
import { searchCollection } from '@ui/lists/collections';

/** What every search box has in common. */
@Injectable({ providedIn: 'root' })
export class SearchService {
  /** Of each box. Its list and the count of what was found follow it at the same moment. */
  private readonly terms = new WeakMap<object, Observable<string>>();

  /** The terms to search for, once somebody stops typing; first of all the initial one. */
  getSearchObservable(
    control: Pick<FormControl<string>, 'valueChanges'>,
    initialTerm = '',
  ): Observable<string> {
    const terms$ =
      this.terms.get(control) ??
      control.valueChanges.pipe(
        debounceTime(300),
        map((text) => text.trim()),
        share(),
      );
    this.terms.set(control, terms$);
    return terms$.pipe(distinctUntilChanged(), startWith(initialTerm));
  }

  /** The items that hold the term under one of the keys; the very same list without a term. */
  getFilteredCollection<T extends object>(items: T[], term: string, keys: (keyof T)[]): T[] {
    return searchCollection(items, term, keys);
  }
}
