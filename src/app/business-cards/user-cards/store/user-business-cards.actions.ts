/*
 * Names what can happen on the business cards page and its edit page, and builds the keys under
 * which writes run. The effects receive these actions and send out others for the outcome, and the
 * reducer turns them into state. Failures carry the HTTP error along for whoever reports it. The
 * keys tie a write to the row it changes, so that separate effects can refer to the same one.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { PageResult } from '@ui/lists/list.models';
import { BusinessCardDesign, BusinessCardSettings } from '../../business-cards.models';
import { BusinessCardRequest, UserBusinessCardsContactsOrdering } from '../user-business-cards.models';

/**
 * One shape for the failure actions, so that an effect can listen to several of them and treat
 * their errors alike.
 */
interface Failure {
  error: HttpErrorResponse;
}

/**
 * An event name becomes a creator in camel case, so 'Get Requests' is called as getRequests. The
 * source goes into the type string, here [User Business Cards Page] Get Requests.
 */
export const UserBusinessCardsPageActions = createActionGroup({
  source: 'User Business Cards Page',
  events: {
    'Enter Page': props<{ isBack: boolean }>(),
    'Leave Page': emptyProps(),
    'Go To Edit Page': emptyProps(),
    'Toggle Card Flipped': emptyProps(),

    'Get Requests': emptyProps(),
    'Get Requests Success': props<{ response: PageResult<BusinessCardRequest> }>(),
    'Get Requests Failure': props<Failure>(),
    /** With the list from its start, in place of what was loaded. */
    'Reload Requests Success': props<{ response: PageResult<BusinessCardRequest> }>(),
    'Accept Request': props<{ request: BusinessCardRequest }>(),
    'Accept Request Success': props<{ request: BusinessCardRequest }>(),
    'Accept Request Failure': props<Failure>(),
    'Decline Request': props<{ request: BusinessCardRequest }>(),
    'Decline Request Success': props<{ request: BusinessCardRequest }>(),
    'Decline Request Failure': props<Failure>(),
    'View Profile Request': props<{ request: BusinessCardRequest }>(),

    'Get Contacts': emptyProps(),
    'Get Contacts Success': props<{ response: PageResult<BusinessCardRequest> }>(),
    'Get Contacts Failure': props<Failure>(),
    'Reload Contacts Success': props<{ response: PageResult<BusinessCardRequest> }>(),
    'Toggle Contacts Searching': emptyProps(),
    'Set Contacts Search': props<{ search: string }>(),
    'Set Contacts Ordering': props<{ ordering: UserBusinessCardsContactsOrdering }>(),
    'Select Contact': props<{ contact: BusinessCardRequest }>(),

    'Open Scanner': emptyProps(),
    'Process Scan Result': props<{ result: string }>(),
    'Process Scan Result Success': props<{ request: BusinessCardRequest }>(),
    'Process Scan Result Failure': props<Failure>(),

    'Open Notes Modal': props<{ contact: BusinessCardRequest }>(),
    'Update Contact': props<{ id: number; update: Pick<BusinessCardRequest, 'notes'> }>(),
    'Update Contact Success': props<{ contact: BusinessCardRequest }>(),
    'Update Contact Failure': props<Failure>(),
    /** Asks first. */
    'Delete Selected Contact': emptyProps(),
    'Delete Contact': props<{ id: number }>(),
    'Delete Contact Success': props<{ id: number }>(),
    'Delete Contact Failure': props<Failure>(),
    'Download Contact': props<{ id: number }>(),
    'Download All Contacts': emptyProps(),
    'Download Failure': props<Failure>(),
  },
});

/**
 * Some event names are the same as in the page group, such as 'Enter Page'. The different source
 * keeps their types apart, so entering one page doesn't reset the state of the other.
 */
export const UserBusinessCardsEditPageActions = createActionGroup({
  source: 'User Business Cards Edit Page',
  events: {
    'Enter Page': emptyProps(),
    'Leave Page': emptyProps(),
    'Get App Business Card Settings': emptyProps(),
    'Get App Business Card Settings Success': props<{ settings: BusinessCardSettings }>(),
    'Get App Business Card Settings Failure': props<Failure>(),
    'Get App Business Card Design': emptyProps(),
    'Get App Business Card Design Success': props<{ design: BusinessCardDesign }>(),
    'Get App Business Card Design Failure': props<Failure>(),
    'Save My Card': props<{ payload: BusinessCardDesign }>(),
    'Save My Card Success': props<{ design: BusinessCardDesign }>(),
    'Save My Card Failure': props<Failure>(),
  },
});

/** The keys of running writes. */
export const CardWrites = {
  myCard: 'business-card-design',
  // Serves accepting and declining alike, as a request gets one answer: for request 7 both use
  // business-card-answer-7.
  answer: (requestId: number): string => `business-card-answer-${requestId}`,
  // Names the draft of the notes as well as their write, which lets a finished save find the text
  // to clear.
  notes: (contactId: number): string => `business-card-notes-${contactId}`,
  // Differs from the notes key, so deleting a contact and saving its notes count as separate
  // writes.
  deletion: (contactId: number): string => `business-card-delete-${contactId}`,
} as const;
