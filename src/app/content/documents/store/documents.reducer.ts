/*
 * Holds the open module's documents and the state of its list page, and derives the documents that
 * match the search. The filtered list is computed on selection, so the state keeps the full one
 * and a new search term needs no request.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { enteredListPage, ListPageState } from '@ui/lists/list-page/list-page';
import { Document } from '@ui/media/documents-list/documents.models';
import { DocumentsApiActions, DocumentsPageActions } from './documents.actions';

interface DocumentsState {
  /** Of the open module; none while they couldn't be read. */
  documents: Document[] | undefined;
  documentsPageState: ListPageState;
}

const initialState: DocumentsState = { documents: undefined, documentsPageState: enteredListPage };

/**
 * Changes only the given page fields and keeps the others, such as the search term when a refresh
 * succeeds.
 */
const withPage = (state: DocumentsState, changes: Partial<ListPageState>): DocumentsState => ({
  ...state,
  documentsPageState: { ...state.documentsPageState, ...changes },
});

/**
 * Entering clears the documents too, so those of one module don't show while another loads. A
 * failure leaves documents alone: undefined after entering, but still the earlier list after a
 * refresh.
 */
export const documentsFeature = createFeature({
  name: 'documents',
  reducer: createReducer(
    initialState,
    on(DocumentsPageActions.enterPage, DocumentsPageActions.leavePage, () => initialState),
    on(DocumentsPageActions.submitSearch, (state, { searchTerm }) => withPage(state, { searchTerm })),
    on(DocumentsApiActions.getDocumentsPageDataSuccess, (state, { documents }) =>
      withPage({ ...state, documents }, { initialising: false }),
    ),
    on(DocumentsApiActions.getDocumentsPageDataFailure, (state) => withPage(state, { initialising: false })),
  ),
  // Undefined passes through unfiltered; an empty array is truthy and is searched like any other.
  extraSelectors: ({ selectDocuments, selectDocumentsPageState }) => ({
    selectFilteredDocuments: createSelector(
      selectDocuments,
      selectDocumentsPageState,
      (documents, { searchTerm }) => documents && searchCollection(documents, searchTerm, ['name']),
    ),
  }),
});
