import { Injectable } from '@angular/core';
import { FormControl } from '@angular/forms';
import { debounceTime, distinctUntilChanged, map, Observable, startWith } from 'rxjs';

/** What every search box has in common. */
@Injectable({ providedIn: 'root' })
export class SearchService {
  /** The terms to search for, once somebody stops typing; first of all the initial one. */
  getSearchObservable(control: FormControl<string>, initialTerm = ''): Observable<string> {
    return control.valueChanges.pipe(
      debounceTime(300),
      map((text) => text.trim()),
      distinctUntilChanged(),
      startWith(initialTerm),
    );
  }

  getFilteredCollection<T extends object>(items: T[], term: string, keys: (keyof T)[]): T[] {
    return term ? this.filterItems(items, term, keys) : items;
  }

  /** The items that hold the term, in any case, under one of the keys. */
  filterItems<T extends object>(items: T[], term: string, keys: (keyof T)[]): T[] {
    const wanted = term.toLowerCase();
    return items.filter((item) =>
      keys.some((key) =>
        String(item[key] ?? '')
          .toLowerCase()
          .includes(wanted),
      ),
    );
  }
}
