import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { Document } from '../documents.models';
import { DocumentsApiActions, DocumentsPageActions } from './documents.actions';

export interface DocumentsPageState {
  initialising: boolean;
  refreshing: boolean;
  searchTerm: string;
}

interface DocumentsState {
  /** Of the open module; none while they couldn't be read. */
  documents: Document[] | undefined;
  documentsPageState: DocumentsPageState;
}

const initialState: DocumentsState = {
  documents: undefined,
  documentsPageState: { initialising: true, refreshing: false, searchTerm: '' },
};

const withPage = (state: DocumentsState, changes: Partial<DocumentsPageState>): DocumentsState => ({
  ...state,
  documentsPageState: { ...state.documentsPageState, ...changes },
});

const settled = { initialising: false, refreshing: false };

export const documentsFeature = createFeature({
  name: 'documents',
  reducer: createReducer(
    initialState,
    on(DocumentsPageActions.enterPage, DocumentsPageActions.leavePage, () => initialState),
    on(DocumentsPageActions.refreshPageData, (state) => withPage(state, { refreshing: true })),
    on(DocumentsPageActions.submitSearch, (state, { searchTerm }) => withPage(state, { searchTerm })),
    on(DocumentsApiActions.getDocumentsPageDataSuccess, (state, { documents }) =>
      withPage({ ...state, documents }, settled),
    ),
    on(DocumentsApiActions.getDocumentsPageDataFailure, (state) => withPage(state, settled)),
  ),
  extraSelectors: ({ selectDocuments, selectDocumentsPageState }) => ({
    selectFilteredDocuments: createSelector(
      selectDocuments,
      selectDocumentsPageState,
      (documents, { searchTerm }) => documents && searchCollection(documents, searchTerm, ['name']),
    ),
  }),
});
