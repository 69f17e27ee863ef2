import {
  createEnvironmentInjector,
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  Injectable,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, shareReplay, switchMap } from 'rxjs';
import { retryImport } from '@core/startup/retry-import';
import { PeopleVisibility } from '../people.models';

/**
 * What the app shows of people, without which no name shows. Its store isn't part of the start: pages full of names
 * bring it along, and elsewhere it comes with the first name.
 */
@Injectable({ providedIn: 'root' })
export class PeopleFacadeService {
  private readonly store = inject(Store);
  private readonly injector = inject(EnvironmentInjector);

  // One for all, since every name on a page follows it.
  private readonly visibility$ = retryImport(() => import('./people-store.module')).pipe(
    switchMap(({ PeopleStoreModule, selectPeopleVisibility }) => {
      createEnvironmentInjector([importProvidersFrom(PeopleStoreModule)], this.injector);
      return this.store.select(selectPeopleVisibility);
    }),
    shareReplay(1),
  );

  /** Nothing until the record has arrived. */
  getVisibility(): Observable<PeopleVisibility | undefined> {
    return this.visibility$;
  }
}
