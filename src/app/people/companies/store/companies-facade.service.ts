/*
 * Gives components and effects access to the state of the company list and of the company detail
 * page without exposing the store. Reads are observables backed by selectors, which emit the
 * current value on subscription and later only changed ones. Writes go through dispatch as
 * actions.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { SocialInfo } from '@core/api-model/social-info';
import { CustomFieldEntry } from '@people/people.models';
import {
  Company,
  CompanyActionButton,
  CompanyFieldDisplay,
  CompanyFieldVisibility,
  CompanyGroup,
  CompanySummary,
} from '../companies.models';
import { companiesListFeature, CompaniesListState } from './companies-list.reducer';
import { CompanyDetailSelectors } from './company-detail.selectors';

/** What the lists of companies and the page of one show. */
@Injectable({ providedIn: 'root' })
export class CompaniesFacadeService {
  private readonly store = inject(Store);

  /**
   * The whole state, with the data neither filtered nor sorted. The effect that loads the list
   * takes the module and group ids from it.
   */
  getListPageState(): Observable<CompaniesListState> {
    return this.store.select(companiesListFeature.selectCompaniesListPageState);
  }

  /** Nothing until the list has been loaded once. */
  getListFieldVisibility(): Observable<CompanyFieldVisibility | undefined> {
    return this.store.select(companiesListFeature.selectFieldVisibility);
  }

  /**
   * Already narrowed by module, group and search term, and sorted. Empty until the data has
   * loaded.
   */
  getListCompanies(): Observable<CompanySummary[]> {
    return this.store.select(companiesListFeature.selectCompanies);
  }

  /**
   * Also empty on the list of a single group, because no groups are requested there.
   */
  getListCompanyGroups(): Observable<CompanyGroup[]> {
    return this.store.select(companiesListFeature.selectCompanyGroups);
  }

  /** Nothing while the page loads. */
  getDetailCompany(): Observable<Company | undefined> {
    return this.store.select(CompanyDetailSelectors.company);
  }

  getDetailFieldDisplay(): Observable<CompanyFieldDisplay | undefined> {
    return this.store.select(CompanyDetailSelectors.fieldDisplay);
  }

  /**
   * A new id makes an effect load the bookable representatives; undefined cancels a load still
   * running.
   */
  getDetailCompanyIdToMeet(): Observable<number | undefined> {
    return this.store.select(CompanyDetailSelectors.companyIdToMeet);
  }

  getDetailActionButtons(): Observable<CompanyActionButton[]> {
    return this.store.select(CompanyDetailSelectors.actionButtons);
  }

  getDetailSocialInfo(): Observable<SocialInfo[]> {
    return this.store.select(CompanyDetailSelectors.socialInfo);
  }

  getDetailCustomFields(): Observable<CustomFieldEntry[]> {
    return this.store.select(CompanyDetailSelectors.customFields);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
