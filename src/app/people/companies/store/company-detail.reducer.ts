/*
 * Holds the state behind one company's page: the company, which of its fields may be shown, and
 * whether anybody there can be booked. The two API results fill separate parts of the state, so
 * they may arrive in either order. Entering and leaving the page both put back the initial state.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { Company, CompanyFieldVisibility } from '../companies.models';
import { CompaniesApiActions, CompanyDetailPageActions } from './companies.actions';

interface CompanyDetailState {
  /** Nothing while the page loads. */
  company: Company | undefined;
  companyFieldVisibility: CompanyFieldVisibility;
  /**
   * False until the representatives have arrived, and also when the list that arrives is empty.
   */
  hasBookableRepresentatives: boolean;
}

const initialState: CompanyDetailState = {
  company: undefined,
  companyFieldVisibility: {},
  hasBookableRepresentatives: false,
};

export const companyDetailFeature = createFeature({
  name: 'companyDetailPage',
  reducer: createReducer(
    initialState,
    on(
      CompanyDetailPageActions.enterPage,
      CompanyDetailPageActions.leavePage,
      (): CompanyDetailState => initialState,
    ),
    on(
      CompaniesApiActions.getCompanyDetailPageDataSuccess,
      (state, { company, companyFieldVisibility }): CompanyDetailState => ({
        ...state,
        company,
        companyFieldVisibility,
      }),
    ),
    on(
      CompaniesApiActions.getBookableRepresentativesSuccess,
      (state, { representatives }): CompanyDetailState => ({
        ...state,
        hasBookableRepresentatives: representatives.length > 0,
      }),
    ),
  ),
});
