import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { peopleListFeature as list } from './people-list.reducer';

@Injectable({ providedIn: 'root' })
export class PeopleListFacadeService {
  private readonly store = inject(Store);

  readonly initialising = this.store.selectSignal(list.selectInitialising);
  readonly isLoading = this.store.selectSignal(list.selectIsLoading);
  readonly isReplacing = this.store.selectSignal(list.selectIsReplacing);
  readonly hasFailed = this.store.selectSignal(list.selectHasFailed);
  readonly failedSide = this.store.selectSignal(list.selectFailedSide);
  readonly module = this.store.selectSignal(list.selectModule);
  readonly people = this.store.selectSignal(list.selectPeople);
  readonly scrollTopDisabled = this.store.selectSignal(list.selectScrollTopDisabled);
  readonly scrollBottomDisabled = this.store.selectSignal(list.selectScrollBottomDisabled);
  readonly filters = this.store.selectSignal(list.selectFilters);
  readonly appliedFilters = this.store.selectSignal(list.selectAppliedFilters);
  readonly filterMode = this.store.selectSignal(list.selectFilterMode);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
