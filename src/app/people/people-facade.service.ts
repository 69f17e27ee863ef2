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
import { PeopleVisibility } from './people.models';

/** What the app shows of people. Its store is loaded with its first use, so that the start doesn't wait for it. */
@Injectable({ providedIn: 'root' })
export class PeopleFacadeService {
  private readonly store = inject(Store);
  private readonly injector = inject(EnvironmentInjector);

  // One for all, since every name on a page follows it.
  private readonly visibility$ = retryImport(() => import('./store/people-store.module')).pipe(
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
