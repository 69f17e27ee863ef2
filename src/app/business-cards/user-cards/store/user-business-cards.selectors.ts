/*
 * Picks the values of the page and edit state that the facade hands out. The selected contact is
 * looked up by id in the loaded rows, and the remaining contacts come from the same list, so the
 * two fit together. Results are memoized until their part of the state changes.
 */
import { createSelector } from '@ngrx/store';
import { findSelected, userBusinessCardsFeature } from './user-business-cards.reducer';

const { selectPage, selectEdit } = userBusinessCardsFeature;

export const UserBusinessCardsPageSelectors = {
  selectFlipped: createSelector(selectPage, ({ flipped }) => flipped),
  selectRequests: createSelector(selectPage, ({ requests }) => requests),
  selectContacts: createSelector(selectPage, ({ contacts }) => contacts),
  selectContactsQuery: createSelector(selectPage, ({ query }) => query),
  selectContactsSearching: createSelector(selectPage, ({ searching }) => searching),
  selectContactsSelected: createSelector(selectPage, findSelected),
  selectContactsWithoutSelected: createSelector(selectPage, ({ contacts, selected }) =>
    contacts.resource.results.filter(({ id }) => id !== selected),
  ),
};

/**
 * The failure flag is missing until a settings load starts, and the double negation makes that
 * false.
 */
export const UserBusinessCardsEditSelectors = {
  selectAppSettings: createSelector(selectEdit, ({ appSettings }) => appSettings),
  selectHasFailed: createSelector(selectEdit, ({ hasFailed }) => !!hasFailed),
  selectAppDesign: createSelector(selectEdit, ({ appDesign }) => appDesign),
};
