import { createAction } from '@ngrx/store';

/** The meetings page is about to open. It stands apart from the other actions, because the route's guard is loaded with every start. */
export const initialiseSidebar = createAction('[Meeting Booking]  Initialise sidebar');
