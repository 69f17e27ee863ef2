/*
 * Holds the contacts, their order and the search text, and changes them in answer to the page's
 * actions and the effects' results. The query and the list change together, so rows of an old
 * query don't stay beside a new one. A change of person puts everything back to the start.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { Person } from '@people/people.models';
import {
  addItem,
  addPage,
  EMPTY_LIST,
  failLoading,
  OffsetList,
  removeItems,
  startLoading,
  updateItem,
} from '@ui/lists/offset-list';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';
import { UserBadgeContactsPageActions as PageActions } from './user-badge-contacts.actions';

interface State {
  contacts: OffsetList<Person>;
  order: UserBadgeContactsOrder;
  search: string;
}

/**
 * Also the state after a change of person, so nothing of the previous person's list or search is
 * carried over.
 */
const initialState: State = { contacts: EMPTY_LIST, order: UserBadgeContactsOrder.MostRecent, search: '' };

/**
 * Matches by id, since the same person can come back from the server as a different object.
 */
const remove = (contacts: OffsetList<Person>, personId: number) =>
  removeItems(contacts, ({ id }) => id === personId);

/**
 * Adding removes an existing row first, so scanning somebody twice leaves one entry: with ids 12,
 * 7, 3, adding 7 first gives 12, 3 and then puts 7 back in. A reload starts from the empty list
 * rather than the current one, so contacts missing from the answer disappear.
 */
export const userBadgeContactsFeature = createFeature({
  name: 'userBadgeContacts',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.personChanged, (): State => initialState),
    on(PageActions.submitSearch, (state, { search }): State => ({ ...state, search, contacts: EMPTY_LIST })),
    on(PageActions.setOrder, (state, { order }): State => ({ ...state, order, contacts: EMPTY_LIST })),
    on(PageActions.getContacts, (state): State => ({ ...state, contacts: startLoading(state.contacts) })),
    // Who was scanned meanwhile stays at the top, and is brought up to date there.
    on(PageActions.getContactsSuccess, (state, { response }): State => ({
      ...state,
      contacts: addPage(
        response.results.reduce((contacts, person) => updateItem(contacts, person), state.contacts),
        response,
      ),
    })),
    on(PageActions.getContactsFailure, (state): State => ({
      ...state,
      contacts: failLoading(state.contacts),
    })),
    on(PageActions.reloadContactsSuccess, (state, { response }): State => ({
      ...state,
      contacts: addPage(EMPTY_LIST, response),
    })),
    on(PageActions.addContactSuccess, (state, { person }): State => ({
      ...state,
      contacts: addItem(remove(state.contacts, person.id), person),
    })),
    on(PageActions.deleteContactSuccess, (state, { personId }): State => ({
      ...state,
      contacts: remove(state.contacts, personId),
    })),
  ),
});
