import { inject, Injectable, signal, untracked } from '@angular/core';
import { createSelector, Store } from '@ngrx/store';
import { filter, map, Observable, pairwise, Subject } from 'rxjs';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { selectAppName } from './app-core.reducer';

export const selectAppAndPerson = createSelector(
  selectAppName,
  AuthenticationSelectors.selectAuthenticatedPerson,
  (appName, person) => ({ appName, personId: person?.id }),
);

/**
 * Tells when what is held for somebody is no longer theirs: another app was opened, or the person who was
 * signed in is so no longer, for whatever reason. A visitor who signs in stays the same person.
 */
@Injectable({ providedIn: 'root' })
export class CurrentPersonService {
  private readonly changes = signal(0);
  private readonly changed = new Subject<void>();

  readonly changed$: Observable<void> = this.changed.asObservable();

  constructor() {
    inject(Store)
      .select(selectAppAndPerson)
      .pipe(
        pairwise(),
        filter(
          ([former, present]) =>
            former.appName !== present.appName ||
            (former.personId !== undefined && former.personId !== present.personId),
        ),
        map(() => undefined),
      )
      .subscribe(() => {
        this.changes.update((count) => count + 1);
        this.changed.next();
      });
  }

  /** Stands for the open app and its present person; it never comes back. Reads a signal. */
  getKey(): string {
    return `${this.changes()}`;
  }

  /** For a request: the test tells whether app and person are still those of this moment. */
  remember(): () => boolean {
    const count = untracked(this.changes);
    return () => untracked(this.changes) === count;
  }
}
