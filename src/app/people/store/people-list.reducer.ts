/*
 * Keeps the list of people as a window of numbered pages, along with its search and filters. A new
 * list is marked by isReplacing until its answer or failure arrives, whereas further pages join at
 * either end through the shared window functions. Rows, loading and scroll limits are derived by
 * selectors and not stored.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { PersonTag } from '@core/api-model/person-tag';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PeopleModuleSettings, PeoplePage, Person } from '@people/people.models';
import {
  EMPTY_WINDOW,
  getAdjoiningNumber,
  getPageNumbers,
  getRows,
  NumberedPage,
  onFetchPageFailure,
  onFetchPageSuccess,
  onScrollTo,
  WindowedList,
} from '@ui/lists/page-window';
import { FilterMode } from '@ui/tags/tag';
import { PeopleApiActions } from './people-api.actions';
import { PeopleFilterActions, PeopleListActions } from './people-list.actions';

/**
 * Page numbers only fit together if each request uses the same size. With three pages held, that
 * comes to 120 people.
 */
export const PAGE_SIZE = 40;

/** However far somebody scrolls, the list holds no more. */
const HELD_PAGES = 3;

/** Without pages before the first answer. */
export interface PeopleListState extends WindowedList<NumberedPage<Person>> {
  /** It outlives the page, to tell which module the applied filters belong to. */
  moduleId: number | undefined;
  /**
   * Fetched along with the first list and reused by later searches, until the page is entered or
   * left again.
   */
  module: PeopleModuleSettings | undefined;
  /** Nothing until the first search. */
  search: string | undefined;
  /** While the first page of another search, filter or module is on its way. */
  isReplacing: boolean;
  /** How many people there are; "40+" where the server tells only that there are more. */
  found: number | string | undefined;
  /**
   * Tells of a new list that failed. Further pages that fail go through onFetchPageFailure
   * instead.
   */
  hasFailed: boolean;
  filters: PersonTag[];
  appliedFilters: PersonTag[];
  filterMode: FilterMode;
}

const initialState: PeopleListState = {
  moduleId: undefined,
  module: undefined,
  search: undefined,
  ...EMPTY_WINDOW,
  isReplacing: false,
  found: undefined,
  hasFailed: false,
  filters: [],
  appliedFilters: [],
  filterMode: FilterMode.Additive,
};

/**
 * Spread into the state by whatever begins a new list. The effects cancel a further page that is
 * still on its way, so no answer will come to reset loadingSide. The pages aren't touched here:
 * each case decides whether the old people stay.
 */
const askingAfresh = {
  isReplacing: true,
  found: undefined,
  loadingSide: undefined,
  hasFailed: false,
  failedSide: undefined,
};

/**
 * Entering the same module keeps its filters, entering another starts from nothing; moduleId is
 * set last because initialState would blank it. A search empties the pages at once, while changed
 * filters leave the old people until the answer. That answer becomes the only page, under its own
 * number: coming back to page 2 gives a window of page 2 alone.
 */
const reducer = createReducer(
  initialState,
  on(AppCoreActions.initialiseApp, (): PeopleListState => initialState),
  on(AppCoreActions.personChanged, (state): PeopleListState => ({
    ...state,
    appliedFilters: [],
    filterMode: FilterMode.Additive,
  })),
  on(PeopleListActions.enterPage, (state, { moduleId }): PeopleListState => ({
    ...(moduleId === state.moduleId ? keepFilters(state) : initialState),
    ...askingAfresh,
    moduleId,
  })),
  on(PeopleListActions.leavePage, keepFilters),
  on(PeopleListActions.retry, (state): PeopleListState => ({ ...state, ...askingAfresh })),
  on(PeopleListActions.submitSearch, (state, { searchTerm }): PeopleListState => ({
    ...state,
    ...askingAfresh,
    search: searchTerm,
    pages: {},
  })),

  on(PeopleFilterActions.fetchFiltersSuccess, (state, { filters }): PeopleListState => ({
    ...state,
    filters,
  })),
  on(PeopleFilterActions.applyFilters, (state, { filters }): PeopleListState => ({
    ...state,
    ...askingAfresh,
    appliedFilters: filters.selectedTags,
    filterMode: filters.filterMode ?? state.filterMode,
  })),
  on(PeopleFilterActions.removeFilter, (state, { filterId }): PeopleListState => ({
    ...state,
    ...askingAfresh,
    appliedFilters: state.appliedFilters.filter(({ id }) => id !== filterId),
  })),

  on(PeopleApiActions.fetchListSuccess, (state, { module, paginatedResponse, page }): PeopleListState => ({
    ...state,
    module,
    pages: { [page]: { ...paginatedResponse, number: page } },
    isReplacing: false,
    found: countFound(paginatedResponse),
  })),
  // The people who were shown don't answer what was asked last.
  on(PeopleApiActions.fetchListFailure, (state): PeopleListState => ({
    ...state,
    pages: {},
    isReplacing: false,
    hasFailed: true,
  })),

  on(PeopleListActions.scrollTo, (state, { position }) =>
    state.isReplacing ? state : onScrollTo(position, state),
  ),
  on(PeopleApiActions.fetchPaginationSuccess, (state, { position, paginatedResponse, page }) =>
    onFetchPageSuccess(position, { ...paginatedResponse, number: page }, state, HELD_PAGES),
  ),
  on(PeopleApiActions.fetchPaginationFailure, onFetchPageFailure),
);

export const peopleListFeature = createFeature({
  name: 'peopleList',
  reducer,
  // Initialising means that no page is held and nothing failed, so it is true again during a new
  // search. Scrolling is disabled by the same getAdjoiningNumber that the effects ask, so a side
  // is open only if they would find a page to fetch there.
  extraSelectors: ({ selectPeopleListState, selectPages, selectHasFailed }) => ({
    selectIsLoading: createSelector(
      selectPeopleListState,
      ({ isReplacing, loadingSide }) => isReplacing || !!loadingSide,
    ),
    selectInitialising: createSelector(
      selectPages,
      selectHasFailed,
      (pages, hasFailed) => !getPageNumbers(pages).length && !hasFailed,
    ),
    selectPeople: createSelector(selectPages, getRows),
    selectScrollTopDisabled: createSelector(
      selectPages,
      (pages) => getAdjoiningNumber('top', pages) === undefined,
    ),
    selectScrollBottomDisabled: createSelector(
      selectPages,
      (pages) => getAdjoiningNumber('bottom', pages) === undefined,
    ),
  }),
});

/**
 * A count from the server wins, even 0. Without one, 40 results and a next page give "40+", and 12
 * results without a next page give 12.
 */
const countFound = ({ count, results, next }: PeoplePage): number | string =>
  count ?? (next ? `${results.length}+` : results.length);

/**
 * Drops pages, search and module settings. It has to stay a function declaration: the reducer
 * above is built with it while this code loads, when a const further down couldn't be read yet.
 */
function keepFilters({ moduleId, filters, appliedFilters, filterMode }: PeopleListState): PeopleListState {
  return { ...initialState, moduleId, filters, appliedFilters, filterMode };
}
