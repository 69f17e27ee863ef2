/*
 * Keeps the state of the info page list and of the details page side by side in one feature. Page
 * actions reset it or set the search term, and API actions fill in the data and end the
 * initialising phase.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { InfoPage } from '../info-page.models';
import { InfoPageApiActions, InfoPageDetailsActions, InfoPageListPageActions } from './info-page.actions';

export interface InfoPageDetailsPageState {
  initialising: boolean;
  /** None while it couldn't be read. */
  infoPage?: InfoPage;
}

interface InfoPageState {
  /** Without `infoPages` while they couldn't be read. */
  infoPageListPage: ListPageState & { infoPages?: InfoPage[] };
  infoPageDetailsPage: InfoPageDetailsPageState;
}

const initialState: InfoPageState = {
  infoPageListPage: enteredListPage,
  infoPageDetailsPage: { initialising: true },
};

/**
 * Merges the changes into the list's state and keeps the rest. After a failed refresh only
 * `initialising` changes, so the info pages read earlier stay.
 */
const withList = (
  state: InfoPageState,
  changes: Partial<InfoPageState['infoPageListPage']>,
): InfoPageState => ({
  ...state,
  infoPageListPage: { ...state.infoPageListPage, ...changes },
});

/**
 * Replaces the details state as a whole: called without an info page, as on failure, it also drops
 * the one held before.
 */
const withDetails = (state: InfoPageState, infoPage?: InfoPage): InfoPageState => ({
  ...state,
  infoPageDetailsPage: { initialising: false, infoPage },
});

/**
 * Entering either page resets both, so neither opens on data from an earlier visit. A refresh has
 * no case here, which leaves the old list in place until the answer comes.
 */
export const infoPageFeature = createFeature({
  name: 'info-page',
  reducer: createReducer(
    initialState,
    on(InfoPageListPageActions.enterPage, InfoPageDetailsActions.enterPage, () => initialState),
    on(InfoPageListPageActions.submitSearch, (state, { searchTerm }) => withList(state, { searchTerm })),
    on(InfoPageApiActions.getInfoPageListPageDataSuccess, (state, { infoPages }) =>
      withList(state, { infoPages, initialising: false }),
    ),
    on(InfoPageApiActions.getInfoPageListPageDataFailure, (state) =>
      withList(state, { initialising: false }),
    ),
    on(InfoPageApiActions.getInfoPageDetailsPageDataSuccess, (state, { infoPage }) =>
      withDetails(state, infoPage),
    ),
    on(InfoPageApiActions.getInfoPageDetailsPageDataFailure, (state) => withDetails(state)),
  ),
});
