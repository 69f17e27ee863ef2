import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Person } from '@people/people.models';
import { PageResult } from '@ui/lists/list.models';
import { UserBadgeContactsOrder } from '../user-badge-contacts.models';

export const UserBadgeContactsPageActions = createActionGroup({
  source: 'User Badge Contacts Page',
  events: {
    'Submit Search': props<{ search: string }>(),
    'Set Order': props<{ order: UserBadgeContactsOrder }>(),
    'Get Contacts': emptyProps(),
    /** Read again, they take the place of those that are held. */
    'Get Contacts Success': props<{ response: PageResult<Person>; isReread: boolean }>(),
    'Get Contacts Failure': props<{ error: HttpErrorResponse }>(),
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
