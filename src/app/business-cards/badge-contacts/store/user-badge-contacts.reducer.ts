import { createFeature, createReducer, on } from '@ngrx/store';
import { Person } from '@people/people.models';
import {
  addItem,
  addPage,
  EMPTY_LIST,
  failLoading,
  OffsetList,
  removeItem,
  startLoading,
  updateItem,
} from '../../offset-list';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';
import { UserBadgeContactsPageActions as PageActions } from './user-badge-contacts.actions';

interface State {
  contacts: OffsetList<Person>;
  order: UserBadgeContactsOrder;
  search: string;
}

const initialState: State = { contacts: EMPTY_LIST, order: UserBadgeContactsOrder.MostRecent, search: '' };

export const userBadgeContactsFeature = createFeature({
  name: 'userBadgeContacts',
  reducer: createReducer(
    initialState,
    on(PageActions.submitSearch, (state, { search }): State => ({ ...state, search, contacts: EMPTY_LIST })),
    on(PageActions.setOrder, (state, { order }): State => ({ ...state, order, contacts: EMPTY_LIST })),
    on(PageActions.getContacts, (state): State => ({ ...state, contacts: startLoading(state.contacts) })),
    on(PageActions.getContactsSuccess, (state, { response }): State => ({
      ...state,
      contacts: addPage(response.results.reduce(updateItem, state.contacts), response),
    })),
    on(PageActions.getContactsFailure, (state): State => ({
      ...state,
      contacts: failLoading(state.contacts),
    })),
    on(PageActions.addContactSuccess, (state, { person }): State => ({
      ...state,
      contacts: {
        ...addItem(state.contacts, person),
        items: [person, ...state.contacts.items.filter(({ id }) => id !== person.id)],
      },
    })),
    on(PageActions.deleteContactSuccess, (state, { personId }): State => ({
      ...state,
      contacts: removeItem(state.contacts, personId),
    })),
  ),
});
