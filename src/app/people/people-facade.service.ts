import {
  createEnvironmentInjector,
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  Injectable,
} from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { defer, Observable, retry, shareReplay, switchMap } from 'rxjs';
import { PeopleVisibility } from './people.models';
import { selectPeopleVisibility } from './store/people.reducer';

/** The people store. It is loaded with its first use, so that the client's start doesn't wait for it. */
@Injectable({ providedIn: 'root' })
export class PeopleFacadeService {
  private readonly store = inject(Store);
  private readonly injector = inject(EnvironmentInjector);
  private loading?: Promise<void>;

  // One for all, since every name on a page follows it.
  private readonly visibility$ = defer(() => this.loadStore()).pipe(
    retry({ delay: 5000 }),
    switchMap(() => this.store.select(selectPeopleVisibility)),
    shareReplay(1),
  );

  /** Nothing until the record has arrived. */
  getVisibility(): Observable<PeopleVisibility | undefined> {
    return this.visibility$;
  }

  dispatch(action: Action): void {
    void this.loadStore().then(() => this.store.dispatch(action));
  }

  private loadStore(): Promise<void> {
    this.loading ??= this.registerStore().catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    return this.loading;
  }

  private async registerStore(): Promise<void> {
    const { PeopleStoreModule } = await import('./store/people-store.module');
    createEnvironmentInjector([importProvidersFrom(PeopleStoreModule)], this.injector);
  }
}
