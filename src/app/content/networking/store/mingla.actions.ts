/*
 * Declares the request for a module's rooms and its two outcomes; a failure carries no error.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { MinglaRoom } from '../mingla.models';

export const MinglaActions = createActionGroup({
  source: 'Mingla',
  events: {
    'Get Rooms': props<{ moduleId: number }>(),
    'Get Rooms Success': props<{ rooms: MinglaRoom[] }>(),
    'Get Rooms Failure': emptyProps(),
  },
});
