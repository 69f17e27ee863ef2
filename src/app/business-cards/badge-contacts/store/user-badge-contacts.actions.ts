/*
 * Defines the messages that pass between the page, the effects and the reducer. A request is
 * answered by a success that carries data or a failure that carries the HTTP error.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Person } from '@people/people.models';
import { PageResult } from '@ui/lists/list.models';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';

/**
 * The event names become camel-case creators, so 'Submit Search' is called as submitSearch and has
 * the type '[User Badge Contacts Page] Submit Search'. Renaming an event therefore changes both.
 */
export const UserBadgeContactsPageActions = createActionGroup({
  source: 'User Badge Contacts Page',
  events: {
    'Submit Search': props<{ search: string }>(),
    'Set Order': props<{ order: UserBadgeContactsOrder }>(),
    'Get Contacts': emptyProps(),
    'Get Contacts Success': props<{ response: PageResult<Person> }>(),
    'Get Contacts Failure': props<{ error: HttpErrorResponse }>(),
    /** With the list from its start, in place of what was loaded. */
    'Reload Contacts Success': props<{ response: PageResult<Person> }>(),
    'Open Scan Modal': emptyProps(),
    'Open More Popover': props<{ event: Event; person: Person }>(),
    'Add Contact': props<{ personId: number }>(),
    'Add Contact Success': props<{ person: Person }>(),
    'Add Contact Failure': props<{ error: HttpErrorResponse }>(),
    'Delete Contact': props<{ personId: number }>(),
    'Delete Contact Success': props<{ personId: number }>(),
    'Delete Contact Failure': props<{ error: HttpErrorResponse }>(),
  },
});
