import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { companiesListFeature as list } from './companies-list.reducer';
import { CompanyDetailSelectors as detail } from './company-detail.selectors';

/** What the lists of companies and the page of one show. */
@Injectable({ providedIn: 'root' })
export class CompaniesFacadeService {
  private readonly store = inject(Store);

  readonly moduleId = this.store.selectSignal(list.selectModuleId);
  readonly groupId = this.store.selectSignal(list.selectGroupId);
  readonly isLoading = this.store.selectSignal(list.selectIsLoading);
  readonly viewMode = this.store.selectSignal(list.selectViewMode);
  /** Nothing until the list has been loaded once. */
  readonly fieldVisibility = this.store.selectSignal(list.selectFieldVisibility);
  readonly companies = this.store.selectSignal(list.selectCompanies);
  readonly companyGroups = this.store.selectSignal(list.selectCompanyGroups);

  /** Nothing while the page loads. */
  readonly company = this.store.selectSignal(detail.company);
  readonly fieldDisplay = this.store.selectSignal(detail.fieldDisplay);
  readonly actionButtons = this.store.selectSignal(detail.actionButtons);
  readonly socialInfo = this.store.selectSignal(detail.socialInfo);
  readonly customFields = this.store.selectSignal(detail.customFields);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
