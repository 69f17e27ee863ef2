/*
 * Holds the visibility of people for the app that is open. It is undefined until the server has
 * answered, and opening an app brings it back to that, so readers must take undefined as not yet
 * known.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PeopleVisibility } from '@people/people.models';
import { PeopleApiActions } from './people-api.actions';

export interface PeopleState {
  peopleVisibility: PeopleVisibility | undefined;
}

const initialState: PeopleState = { peopleVisibility: undefined };

export const peopleFeature = createFeature({
  name: 'people',
  reducer: createReducer(
    initialState,
    // What one event app shows of people says nothing about the next.
    on(AppCoreActions.initialiseApp, (): PeopleState => initialState),
    on(PeopleApiActions.fetchVisibilitySuccess, (state, { peopleVisibility }): PeopleState => ({
      ...state,
      peopleVisibility,
    })),
  ),
});
