/*
 * Keeps the state of the list and the information page in one slice, which entering either page
 * resets. Page actions change search, filter and the entering flag; API actions fill in the data.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { PortalApp, PortalFilter, PortalFilterKeys, PortalModuleData } from '../portal.models';
import { PortalApiActions, PortalInfoPageActions, PortalListPageActions } from './portal.actions';

export interface PortalPageState extends ListPageState {
  filterName: PortalFilter;
}

interface PortalState {
  /** Of the open module; none while they couldn't be read. */
  portalApps: PortalApp[] | undefined;
  /** Of the information page; none while it loads. */
  portalApp: PortalApp | undefined;
  /**
   * Read with the list, or derived from the entry on the information page.
   */
  portalModule: PortalModuleData | undefined;
  portalPageState: PortalPageState;
  /** Whether one of the apps is being entered. */
  entering: boolean;
}

/**
 * The page state is spread into a new object, so the shared enteredListPage stays unchanged.
 */
const initialState: PortalState = {
  portalApps: undefined,
  portalApp: undefined,
  portalModule: undefined,
  portalPageState: { ...enteredListPage, filterName: PortalFilterKeys.all },
  entering: false,
};

/**
 * Merges into the nested page state, so that changing the filter keeps the search term.
 */
const withPage = (state: PortalState, changes: Partial<PortalPageState>): PortalState => ({
  ...state,
  portalPageState: { ...state.portalPageState, ...changes },
});

/**
 * The entering flag is cleared by a failure or by entering a page, not by success, so it stays set
 * while the app opens. A failed refresh keeps the apps already read. An entry with module 7 sets
 * portalModule to { id: 7 }, which gives authorise$ its module id without the list having been
 * loaded.
 */
export const portalFeature = createFeature({
  name: 'portal',
  reducer: createReducer(
    initialState,
    on(PortalListPageActions.enterPage, PortalInfoPageActions.enterPage, () => initialState),
    on(PortalListPageActions.submitSearch, (state, { searchTerm }) => withPage(state, { searchTerm })),
    on(PortalListPageActions.updateFilter, (state, { filterName }) => withPage(state, { filterName })),
    on(PortalListPageActions.preauthNavToPortalApp, (state): PortalState => ({ ...state, entering: true })),
    on(PortalListPageActions.preauthNavToPortalAppFailure, (state): PortalState => ({
      ...state,
      entering: false,
    })),
    on(PortalApiActions.getPortalListPageDataSuccess, (state, { portalApps, portalModule }) =>
      withPage({ ...state, portalApps, portalModule }, { initialising: false }),
    ),
    on(PortalApiActions.getPortalListPageDataFailure, (state) => withPage(state, { initialising: false })),
    on(PortalApiActions.getPortalInfoPageDataSuccess, (state, { portalApp }): PortalState => ({
      ...state,
      portalApp,
      portalModule: { id: portalApp.module },
    })),
  ),
});
