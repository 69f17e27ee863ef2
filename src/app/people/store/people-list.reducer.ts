import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PeopleModuleSettings, PeoplePage, Person, PersonTag } from '@people/people.models';
import { ListSide } from '@ui/lists/list.models';
import { FilterMode } from '@ui/tags/tag';
import { PeopleApiActions } from './people-api.actions';
import { PeopleFilterActions, PeopleListActions } from './people-list.actions';

/** However far somebody scrolls, the list holds no more. */
const HELD_PAGES = 3;

interface HeldPage {
  index: number;
  people: Person[];
  isLast: boolean;
}

export interface PeopleListState {
  /** It outlives the page, to tell which module the applied filters belong to. */
  moduleId: number | undefined;
  module: PeopleModuleSettings | undefined;
  /** Nothing until the first search. */
  search: string | undefined;
  /** Neighbours, in ascending order; none until the first has arrived. */
  pages: HeldPage[];
  /** While the first page of another search, filter or module is on its way. */
  isReplacing: boolean;
  /** The index of the neighbouring page that is on its way. */
  requestedPage: number | undefined;
  hasFailed: boolean;
  /** Where a neighbouring page could not be read, until one has arrived. */
  failedSide: ListSide | undefined;
  filters: PersonTag[];
  appliedFilters: PersonTag[];
  filterMode: FilterMode;
}

const initialState: PeopleListState = {
  moduleId: undefined,
  module: undefined,
  search: undefined,
  pages: [],
  isReplacing: false,
  requestedPage: undefined,
  hasFailed: false,
  failedSide: undefined,
  filters: [],
  appliedFilters: [],
  filterMode: FilterMode.Additive,
};

const askingAfresh = { isReplacing: true, requestedPage: undefined, hasFailed: false, failedSide: undefined };

const reducer = createReducer(
  initialState,
  on(AppCoreActions.initialiseApp, (): PeopleListState => initialState),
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
    pages: [],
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

  on(PeopleApiActions.fetchListSuccess, (state, { module, paginatedResponse }): PeopleListState => ({
    ...state,
    module,
    pages: [hold(0, paginatedResponse)],
    isReplacing: false,
  })),
  // The people who were shown don't answer what was asked last.
  on(PeopleApiActions.fetchListFailure, (state): PeopleListState => ({
    ...state,
    pages: [],
    isReplacing: false,
    hasFailed: true,
  })),

  on(PeopleListActions.scrollTo, (state, { position }): PeopleListState =>
    isLoading(state)
      ? state
      : { ...state, requestedPage: position === 'top' ? pageAbove(state.pages) : pageBelow(state.pages) },
  ),
  on(PeopleApiActions.fetchPaginationSuccess, (state, { paginatedResponse, page }): PeopleListState => ({
    ...state,
    pages:
      page === pageAbove(state.pages)
        ? [hold(page, paginatedResponse), ...state.pages].slice(0, HELD_PAGES)
        : [...state.pages, hold(page, paginatedResponse)].slice(-HELD_PAGES),
    requestedPage: undefined,
    failedSide: undefined,
  })),
  on(PeopleApiActions.fetchPaginationFailure, (state): PeopleListState => ({
    ...state,
    requestedPage: undefined,
    failedSide: state.requestedPage === pageAbove(state.pages) ? 'top' : 'bottom',
  })),
);

export const peopleListFeature = createFeature({
  name: 'peopleList',
  reducer,
  extraSelectors: ({ selectPeopleListState, selectPages, selectHasFailed }) => ({
    selectIsLoading: createSelector(selectPeopleListState, isLoading),
    selectInitialising: createSelector(
      selectPages,
      selectHasFailed,
      (pages, hasFailed) => !pages.length && !hasFailed,
    ),
    // The server's order may shift between two requests, so that two pages list somebody.
    selectPeople: createSelector(selectPages, (pages) => [
      ...new Map(pages.flatMap(({ people }) => people).map((person) => [person.id, person])).values(),
    ]),
    selectScrollTopDisabled: createSelector(selectPages, (pages) => pageAbove(pages) === undefined),
    selectScrollBottomDisabled: createSelector(selectPages, (pages) => pageBelow(pages) === undefined),
  }),
});

function keepFilters({ moduleId, filters, appliedFilters }: PeopleListState): PeopleListState {
  return { ...initialState, moduleId, filters, appliedFilters };
}

function isLoading({ isReplacing, requestedPage }: PeopleListState): boolean {
  return isReplacing || requestedPage !== undefined;
}

function hold(index: number, { results, next }: PeoplePage): HeldPage {
  return { index, people: results, isLast: !next || !results.length };
}

function pageAbove(pages: HeldPage[]): number | undefined {
  const first = pages.at(0);
  return first?.index ? first.index - 1 : undefined;
}

function pageBelow(pages: HeldPage[]): number | undefined {
  const last = pages.at(-1);
  return last && !last.isLast ? last.index + 1 : undefined;
}
