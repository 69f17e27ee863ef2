import { createAction } from '@ngrx/store';

/** Apart from the other actions, because the route's guard is loaded with every start. */
export const initialiseSidebar = createAction('[Meeting Booking]  Initialise sidebar');
