/*
 * Declares the actions that carry the server's answers about people: a result or the error for the
 * detail page, its business card, the list, its further pages and the visibility record. The
 * detail effects emit those of the page and the card, and the detail reducer stores the two
 * successes.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, props } from '@ngrx/store';
import { BusinessCard } from '@business-cards/business-cards.models';
import { PeopleModuleSettings, PeoplePage, PeopleVisibility, Person } from '@people/people.models';
import { PersonSessions } from '@people/person-sessions.models';
import { ListSide } from '@ui/lists/list.models';

/**
 * The creators' names derive from the events: "Fetch Detail Success" becomes fetchDetailSuccess,
 * so rewording an event breaks the code that uses it.
 */
export const PeopleApiActions = createActionGroup({
  source: 'People Api',
  events: {
    'Fetch Detail Success': props<{ person: Person; sessions: PersonSessions }>(),
    'Fetch Detail Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Detail Business Card Success': props<{ businessCard: BusinessCard }>(),
    'Fetch Detail Business Card Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch List Success': props<{
      module: PeopleModuleSettings;
      paginatedResponse: PeoplePage;
      page: number;
    }>(),
    'Fetch List Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Pagination Success': props<{
      position: ListSide;
      paginatedResponse: PeoplePage;
      page: number;
    }>(),
    'Fetch Pagination Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Visibility Success': props<{ peopleVisibility: PeopleVisibility }>(),
    'Fetch Visibility Failure': props<{ error: HttpErrorResponse }>(),
    'Http Error': props<{ error: HttpErrorResponse }>(),
  },
});
