import {
  createEnvironmentInjector,
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  Injectable,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { ignoreElements, merge, Observable, shareReplay, tap } from 'rxjs';
import { retryImport } from '@core/startup/retry-import';
import { PeopleVisibility } from '../people.models';
import type { PeopleState } from './people.reducer';

/**
 * What the app shows of people, without which no name shows. Its store isn't part of the start: pages full of names
 * bring it along, and elsewhere it comes with the first name.
 */
@Injectable({ providedIn: 'root' })
export class PeopleFacadeService {
  private readonly store = inject<Store<{ people?: PeopleState }>>(Store);
  private readonly injector = inject(EnvironmentInjector);

  // One for all, since every name on a page follows it.
  private readonly visibility$ = merge(
    this.store.select(({ people }) => people?.peopleVisibility),
    retryImport(() => import('./people-store.module')).pipe(
      tap(({ PeopleStoreModule }) =>
        createEnvironmentInjector([importProvidersFrom(PeopleStoreModule)], this.injector),
      ),
      ignoreElements(),
    ),
  ).pipe(shareReplay(1));

  /** Nothing until the record has arrived. */
  getVisibility(): Observable<PeopleVisibility | undefined> {
    return this.visibility$;
  }
}
