/*
 * Holds the state of the business cards page and its edit page under one feature. The page part
 * keeps the requests and the contacts, together with the query for the contacts and the id of the
 * selected one. Rows move from the first list to the second when a request is accepted or a code
 * scanned. After contacts are read or one is deleted, the selection is checked against the rows
 * now there. A change of person sets the page part back to its start.
 */
import { combineReducers, createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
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
import { BusinessCardDesign, BusinessCardSettings } from '../../business-cards.models';
import {
  BusinessCardRequest,
  ContactsQuery,
  UserBusinessCardsContactsOrdering,
} from '../user-business-cards.models';
import {
  UserBusinessCardsEditPageActions as EditActions,
  UserBusinessCardsPageActions as PageActions,
} from './user-business-cards.actions';

interface PageState {
  /** One's own card shows its back. */
  flipped: boolean;
  requests: OffsetList<BusinessCardRequest>;
  contacts: OffsetList<BusinessCardRequest>;
  /**
   * The effects read it with each request for contacts. A change goes through withQuery, which
   * empties the rows of the old query in the same step.
   */
  query: ContactsQuery;
  /** The search box is open. */
  searching: boolean;
  /** The id of a contact. */
  selected?: number;
}

interface EditState {
  appSettings?: BusinessCardSettings;
  appDesign?: BusinessCardDesign;
  hasFailed?: boolean;
}

const initialPage: PageState = {
  flipped: false,
  requests: EMPTY_LIST,
  contacts: EMPTY_LIST,
  query: { search: '', ordering: UserBusinessCardsContactsOrdering.MostRecent },
  searching: false,
};

/** The old total shows until the new first page is there. */
const withQuery = (state: PageState, changes: Partial<ContactsQuery>): PageState => ({
  ...state,
  query: { ...state.query, ...changes },
  contacts: { ...EMPTY_LIST, resource: { count: state.contacts.resource.count, results: [] } },
  selected: undefined,
});

const remove = (list: OffsetList<BusinessCardRequest>, removed: number) =>
  removeItems(list, ({ id }) => id === removed);

/**
 * Moves a row from the requests to the contacts in one state change, so no state in between shows
 * it in both lists or in neither.
 */
const withContact = (state: PageState, request: BusinessCardRequest): PageState => ({
  ...state,
  requests: remove(state.requests, request.id),
  contacts: addItem(state.contacts, request, 'end'),
});

/**
 * Gives undefined when nothing is selected and when the selected id isn't among the loaded rows. A
 * selector uses it as well, so page and reducer agree on who is selected.
 */
export const findSelected = ({ contacts, selected }: PageState) =>
  contacts.resource.results.find(({ id }) => id === selected);

/** Where the selected contact has gone, the first one takes its place. */
function withContacts(state: PageState, contacts: PageState['contacts']): PageState {
  // Looks in the new contacts, not the old ones. With rows 4, 7 and 9 and 7 selected, deleting 7
  // leaves 4 and 9; the search finds nothing, so 4 becomes selected. An empty list gives
  // undefined.
  const selected = findSelected({ ...state, contacts }) ?? contacts.resource.results.at(0);
  return { ...state, contacts, selected: selected?.id };
}

/**
 * A page that was read is added to the rows loaded, while a reload starts from EMPTY_LIST and so
 * replaces them. Accepting a request selects the new contact, whereas a scan leaves the selection
 * alone.
 */
const page = createReducer(
  initialPage,
  on(AppCoreActions.personChanged, (): PageState => initialPage),
  // Each visit starts afresh. Who comes back from a chat finds the card of whom they have written to, however far down.
  on(PageActions.enterPage, (state, { isBack }): PageState => {
    // If isBack is false no row passes and the list starts empty. Coming back with contact 12
    // selected among 30 rows, row 12 alone is kept, with a count of 1, and stays selected.
    const results = state.contacts.resource.results.filter(({ id }) => isBack && id === state.selected);
    const contacts = { ...EMPTY_LIST, resource: { count: results.length, results } };
    return { ...initialPage, contacts, selected: results.at(0)?.id };
  }),
  on(PageActions.toggleCardFlipped, (state): PageState => ({ ...state, flipped: !state.flipped })),

  on(PageActions.getRequests, (state): PageState => ({ ...state, requests: startLoading(state.requests) })),
  on(PageActions.getRequestsSuccess, (state, { response }): PageState => ({
    ...state,
    requests: addPage(state.requests, response),
  })),
  on(PageActions.getRequestsFailure, (state): PageState => ({
    ...state,
    requests: failLoading(state.requests),
  })),
  on(PageActions.reloadRequestsSuccess, (state, { response }): PageState => ({
    ...state,
    requests: addPage(EMPTY_LIST, response),
  })),
  on(PageActions.acceptRequestSuccess, (state, { request }): PageState => ({
    ...withContact(state, request),
    selected: request.id,
  })),
  on(PageActions.declineRequestSuccess, (state, { request }): PageState => ({
    ...state,
    requests: remove(state.requests, request.id),
  })),

  on(PageActions.getContacts, (state): PageState => ({ ...state, contacts: startLoading(state.contacts) })),
  on(PageActions.getContactsSuccess, (state, { response }) =>
    withContacts(state, addPage(state.contacts, response)),
  ),
  on(PageActions.getContactsFailure, (state): PageState => ({
    ...state,
    contacts: failLoading(state.contacts),
  })),
  on(PageActions.reloadContactsSuccess, (state, { response }) =>
    withContacts(state, addPage(EMPTY_LIST, response)),
  ),
  on(PageActions.toggleContactsSearching, (state): PageState => ({ ...state, searching: !state.searching })),
  on(PageActions.setContactsSearch, (state, { search }) => withQuery(state, { search })),
  on(PageActions.setContactsOrdering, (state, { ordering }) => withQuery(state, { ordering })),
  on(PageActions.selectContact, (state, { contact }): PageState => ({ ...state, selected: contact.id })),
  on(PageActions.processScanResultSuccess, (state, { request }) => withContact(state, request)),
  on(PageActions.updateContactSuccess, (state, { contact }): PageState => ({
    ...state,
    contacts: updateItem(state.contacts, contact),
  })),
  on(PageActions.deleteContactSuccess, (state, { id }) => withContacts(state, remove(state.contacts, id))),
);

/**
 * hasFailed turns false when a settings load starts, so a new try clears the last failure.
 * Entering the page drops the settings and the design of the visit before.
 */
const edit = createReducer<EditState>(
  {},
  on(EditActions.enterPage, (): EditState => ({})),
  on(EditActions.getAppBusinessCardSettings, (state): EditState => ({ ...state, hasFailed: false })),
  on(EditActions.getAppBusinessCardSettingsSuccess, (state, { settings }): EditState => ({
    ...state,
    appSettings: settings,
  })),
  on(EditActions.getAppBusinessCardSettingsFailure, (state): EditState => ({ ...state, hasFailed: true })),
  on(EditActions.getAppBusinessCardDesignSuccess, (state, { design }): EditState => ({
    ...state,
    appDesign: design,
  })),
);

/**
 * createFeature makes selectPage and selectEdit from these two keys, so renaming one breaks the
 * selectors built on it.
 */
const reducer = combineReducers({ page, edit });

export const userBusinessCardsFeature = createFeature({
  name: 'userBusinessCards',
  reducer,
});
