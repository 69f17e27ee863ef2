/*
 * Tracks the rooms of one module at a time through loading, success and failure.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { MinglaRoom } from '../mingla.models';
import { MinglaActions } from './mingla.actions';

export interface MinglaState {
  /** Without a list while it couldn't be read. */
  rooms: { list?: MinglaRoom[]; isLoading: boolean };
}

/**
 * Loading from the start, so the time before the first request doesn't look like a failure.
 * getRooms returns to it, dropping the old list.
 */
const initialState: MinglaState = { rooms: { isLoading: true } };

export const minglaFeature = createFeature({
  name: 'mingla',
  reducer: createReducer(
    initialState,
    on(MinglaActions.getRooms, () => initialState),
    on(MinglaActions.getRoomsSuccess, (_, { rooms }): MinglaState => ({
      rooms: { list: rooms, isLoading: false },
    })),
    on(MinglaActions.getRoomsFailure, (): MinglaState => ({ rooms: { isLoading: false } })),
  ),
});
