/*
 * Defines the actions through which the company pages, their effects and their reducers
 * communicate. Page actions report what the user does, and API actions carry the outcome of
 * requests. createActionGroup derives camel-case creators from the event names, so 'Enter Page'
 * becomes enterPage, and it puts the source into the action type. That keeps the two Enter Page
 * actions apart.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { ViewByEnum } from '@core/api-model/company.enums';
import { Person } from '@people/people.models';
import { Refresh } from '@ui/lists/list-page/refresh';
import { CompaniesListData, Company, CompanyFieldVisibility, CompanyLocation } from '../companies.models';

/** Of a module's list, and of the list of one of its groups. */
export const CompaniesListPageActions = createActionGroup({
  source: 'Companies List Page',
  events: {
    'Enter Page': props<{ moduleId: number; companyGroupId?: string; viewMode?: ViewByEnum }>(),
    'Leave page': emptyProps(),
    'Refresh Page Data': props<Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Company': props<{ companyId: number }>(),
    'Select Company Group': props<{ companyGroupUuid: string }>(),
    'View Mode': props<{ viewMode: ViewByEnum }>(),
  },
});

/**
 * Events without props concern the company on display, which the effects take from the store. The
 * others carry what their effect needs: an id for viewing or messaging a representative, but the
 * whole Person for a call.
 */
export const CompanyDetailPageActions = createActionGroup({
  source: 'Company Detail Page',
  events: {
    'Enter Page': props<{ companyId: number }>(),
    'Leave Page': emptyProps(),
    'Open Address': emptyProps(),
    'Main Representative Chat': emptyProps(),
    'Open Document': props<{ documentId: number; documentLink: string }>(),
    'View Representative': props<{ personId: number }>(),
    'Message Representative': props<{ personId: number }>(),
    'Call Representative': props<{ person: Person }>(),
    'Open Location': props<{ location: CompanyLocation }>(),
    'Schedule Meeting With Company': emptyProps(),
    'Open Exchange Business Card Modal': emptyProps(),
  },
});

/**
 * Requests end in either a Success or a Failure action, and a Failure carries the HTTP error.
 */
export const CompaniesApiActions = createActionGroup({
  source: 'Companies Api',
  events: {
    'Get Companies List Page Data Success': props<{ data: CompaniesListData }>(),
    'Get Companies List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Company Detail Page Data Success': props<{
      /**
       * These names must match the keys of the effect's forkJoin, whose result is passed straight
       * to this action creator.
       */
      company: Company;
      companyFieldVisibility: CompanyFieldVisibility;
    }>(),
    'Get Company Detail Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Bookable Representatives Success': props<{ representatives: Person[] }>(),
    'Get Bookable Representatives Failure': props<{ error: HttpErrorResponse }>(),
  },
});
