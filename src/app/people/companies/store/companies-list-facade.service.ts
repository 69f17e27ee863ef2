/*
 * Offers the state of the company list as signals, so that a component can read it synchronously
 * in a template or a computed. The signals are created once with this root service and follow the
 * store; changes go back through dispatch.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { companiesListFeature as list } from './companies-list.reducer';

@Injectable({ providedIn: 'root' })
export class CompaniesListFacadeService {
  private readonly store = inject(Store);

  readonly moduleId = this.store.selectSignal(list.selectModuleId);
  readonly groupId = this.store.selectSignal(list.selectGroupId);
  readonly isLoading = this.store.selectSignal(list.selectIsLoading);
  readonly viewMode = this.store.selectSignal(list.selectViewMode);
  /** Nothing until the list has been loaded once. */
  readonly fieldVisibility = this.store.selectSignal(list.selectFieldVisibility);
  /**
   * Filtered and sorted by the selector; an empty array until the data has loaded.
   */
  readonly companies = this.store.selectSignal(list.selectCompanies);
  readonly companyGroups = this.store.selectSignal(list.selectCompanyGroups);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
