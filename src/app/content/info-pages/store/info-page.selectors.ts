/*
 * Derives what the info page screens show from the feature state. The filtered list stays
 * undefined while no info pages have been read; an empty array is truthy and still goes through
 * the search.
 */
import { createSelector } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { infoPageFeature } from './info-page.reducer';

const { selectInfoPageDetailsPage, selectInfoPageListPage } = infoPageFeature;

export const InfoPageSelectors = {
  selectListPageState: selectInfoPageListPage,
  selectFilteredInfoPages: createSelector(
    selectInfoPageListPage,
    ({ infoPages, searchTerm }) => infoPages && searchCollection(infoPages, searchTerm, ['title']),
  ),
  selectPageState: selectInfoPageDetailsPage,
  selectTitle: createSelector(selectInfoPageDetailsPage, ({ infoPage }) => infoPage?.title),
};
