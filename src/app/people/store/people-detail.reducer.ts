/*
 * Holds the person, the sessions and the business card of the detail page that is open. Entering
 * and leaving both put the initial state back, so nothing of the person before shows while the
 * next one loads. Person and sessions then come in together.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { BusinessCard } from '@business-cards/business-cards.models';
import { Person } from '@people/people.models';
import { PersonSessions } from '@people/person-sessions.models';
import { PeopleApiActions } from './people-api.actions';
import { PeopleDetailActions } from './people-detail.actions';

interface PeopleDetailState {
  /** Nothing while the page loads. */
  person: Person | undefined;
  sessions: PersonSessions | undefined;
  /**
   * Comes with a later action than the person, and stays undefined where no card is fetched.
   */
  businessCard: BusinessCard | undefined;
}

const initialState: PeopleDetailState = { person: undefined, sessions: undefined, businessCard: undefined };

export const peopleDetailFeature = createFeature({
  name: 'peopleDetail',
  reducer: createReducer(
    initialState,
    on(PeopleDetailActions.enterPage, PeopleDetailActions.leavePage, (): PeopleDetailState => initialState),
    on(PeopleApiActions.fetchDetailSuccess, (state, { person, sessions }): PeopleDetailState => ({
      ...state,
      person,
      sessions,
    })),
    on(PeopleApiActions.fetchDetailBusinessCardSuccess, (state, { businessCard }): PeopleDetailState => ({
      ...state,
      businessCard,
    })),
  ),
});
