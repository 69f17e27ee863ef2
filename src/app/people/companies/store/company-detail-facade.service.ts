/*
 * Exposes the state of the company detail page as signals for synchronous reading, and passes
 * actions on to the store. The values come from the detail selectors, so this service holds no
 * state of its own.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { CompanyDetailSelectors } from './company-detail.selectors';

@Injectable({ providedIn: 'root' })
export class CompanyDetailFacadeService {
  private readonly store = inject(Store);

  /** Nothing while the page loads. */
  readonly company = this.store.selectSignal(CompanyDetailSelectors.company);
  readonly fieldDisplay = this.store.selectSignal(CompanyDetailSelectors.fieldDisplay);
  readonly actionButtons = this.store.selectSignal(CompanyDetailSelectors.actionButtons);
  readonly socialInfo = this.store.selectSignal(CompanyDetailSelectors.socialInfo);
  readonly customFields = this.store.selectSignal(CompanyDetailSelectors.customFields);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
