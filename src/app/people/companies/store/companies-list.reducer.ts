/*
 * Holds the state of the company list and derives from it the companies and groups to show. Page
 * actions set the module, group, search term and view mode, and the API actions add the loaded
 * data. The selectors work on that raw data in a fixed sequence: the module's display setting,
 * then the group if there is one, then the search term, and finally the sort order. Nothing
 * filtered is stored, so a changed search term needs no new request.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { CompanyDisplayEnum, ViewByEnum } from '@core/api-model/company.enums';
import { searchCollection, sortByOrderSettings } from '@ui/lists/collections';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { CompaniesListData, CompanyGroup, CompanySummary } from '../companies.models';
import { CompaniesApiActions, CompaniesListPageActions } from './companies.actions';

export interface CompaniesListState extends ListPageState {
  moduleId: number | undefined;
  /** The uuid of the one group whose companies are listed. */
  groupId: string | undefined;
  data: CompaniesListData | undefined;
  /**
   * Undefined until it is given on entry, picked by the user or filled in from the module's
   * view_by.
   */
  viewMode: ViewByEnum | undefined;
}

const initialState: CompaniesListState = {
  ...enteredListPage,
  moduleId: undefined,
  groupId: undefined,
  data: undefined,
  viewMode: undefined,
};

/**
 * Entering starts again from the initial state, so no data or search term of an earlier module
 * remains. A group's page is fixed to the companies view, whatever view mode was passed. On
 * success, a view mode already set wins over the module's default, so a refresh keeps the user's
 * choice. A failure leaves the data as it was.
 */
export const companiesListFeature = createFeature({
  name: 'companiesListPage',
  reducer: createReducer(
    initialState,
    on(
      CompaniesListPageActions.enterPage,
      (_, { moduleId, companyGroupId, viewMode }): CompaniesListState => ({
        ...initialState,
        moduleId,
        groupId: companyGroupId,
        viewMode: companyGroupId ? ViewByEnum.Companies : viewMode,
      }),
    ),
    on(CompaniesListPageActions.leavePage, (): CompaniesListState => initialState),
    on(CompaniesListPageActions.submitSearch, (state, { searchTerm }): CompaniesListState => ({
      ...state,
      searchTerm,
    })),
    on(CompaniesListPageActions.viewMode, (state, { viewMode }): CompaniesListState => ({
      ...state,
      viewMode,
    })),
    on(CompaniesApiActions.getCompaniesListPageDataSuccess, (state, { data }): CompaniesListState => ({
      ...state,
      data,
      initialising: false,
      viewMode: state.viewMode ?? data.companiesModule.view_by,
    })),
    on(CompaniesApiActions.getCompaniesListPageDataFailure, (state): CompaniesListState => ({
      ...state,
      initialising: false,
    })),
  ),
  // Both list selectors return an empty array until there is data, so callers need no check for
  // undefined.
  extraSelectors: ({ selectData, selectSearchTerm, selectGroupId }) => ({
    selectCompanies: createSelector(
      selectData,
      selectSearchTerm,
      selectGroupId,
      (data, searchTerm, groupId) => (data ? getFilteredSortedCompanies(data, searchTerm, groupId) : []),
    ),
    selectFieldVisibility: createSelector(selectData, (data) => data?.companyFieldVisibility),
    selectCompanyGroups: createSelector(selectData, selectSearchTerm, (data, searchTerm) =>
      data ? getFilteredSortedCompanyGroups(data, searchTerm) : [],
    ),
  }),
});

function getFilteredSortedCompanies(
  data: CompaniesListData,
  searchTerm: string,
  groupId: string | undefined,
): CompanySummary[] {
  // The group filter narrows what the module allows and can't bring back a company the module
  // leaves out. It uses the groups on the company itself, so it works although companyGroups is
  // empty on a group's page.
  const companies = getCompaniesOfModule(data).filter((company) => !groupId || isInGroup(company, groupId));
  return sortByOrderSettings(
    searchCollection(companies, searchTerm, ['company_name']),
    data.companiesModule.company_ordering,
    data.companiesModule.companies,
  );
}

/**
 * Groups are placed by uuid, so the sort is given a function that reads it.
 */
function getFilteredSortedCompanyGroups(data: CompaniesListData, searchTerm: string): CompanyGroup[] {
  return sortByOrderSettings(
    searchCollection(getGroupsOfModule(data), searchTerm, ['label']),
    data.companiesModule.companygroup_ordering,
    data.companiesModule.company_groups,
    ({ uuid }) => uuid,
  );
}

/**
 * Keeps the order in which the companies were loaded. With companies 1 to 4 and module.companies
 * [2, 1], the result is 1, 2; sorting comes later.
 */
function getCompaniesOfModule({ companies, companiesModule: module }: CompaniesListData): CompanySummary[] {
  switch (module.company_display) {
    case CompanyDisplayEnum.Company:
      return companies.filter(({ id }) => module.companies.includes(id));
    case CompanyDisplayEnum.Groups:
      // One shared group is enough, and a company in several chosen groups still appears once. A
      // company without groups is left out.
      return companies.filter((company) => module.company_groups.some((uuid) => isInGroup(company, uuid)));
    default:
      return companies;
  }
}

function getGroupsOfModule(data: CompaniesListData): CompanyGroup[] {
  const { companyGroups, companiesModule: module } = data;
  switch (module.company_display) {
    case CompanyDisplayEnum.Company: {
      // Only groups with at least one of the chosen companies remain, so no group opens onto an
      // empty list. If companies 1 and 2 are chosen and belong to a and b, group c is dropped.
      const companies = getCompaniesOfModule(data);
      return companyGroups.filter(({ uuid }) => companies.some((company) => isInGroup(company, uuid)));
    }
    case CompanyDisplayEnum.Groups:
      return companyGroups.filter(({ uuid }) => module.company_groups.includes(uuid));
    default:
      return companyGroups;
  }
}

function isInGroup({ groups }: CompanySummary, groupId: string): boolean {
  return groups.some(({ uuid }) => uuid === groupId);
}
