/*
 * Defines the actions that tie the info page screens to their effects and reducer. Entering a page
 * starts a request, and its outcome comes back through the API group as a success with data or a
 * failure with the HTTP error.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Refresh } from '@ui/lists/list-page/refresh';
import { InfoPage } from '../info-page.models';

export const InfoPageListPageActions = createActionGroup({
  source: 'Info Page List Page',
  events: {
    'Enter Page': props<{ moduleId: number }>(),
    'Leave Page': emptyProps(),
    'Refresh Page Data': props<{ moduleId: number } & Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Info Page': props<{ infoPage: InfoPage }>(),
  },
});

/**
 * `Select Info Page` exists in the list group too; the source becomes part of the action's type,
 * so the two stay distinct and a listener has to name both.
 */
export const InfoPageDetailsActions = createActionGroup({
  source: 'Info Page Details',
  events: {
    'Enter Page': props<{ infoPageId: string }>(),
    'Select Info Page': props<{ infoPage: InfoPage }>(),
  },
});

export const InfoPageApiActions = createActionGroup({
  source: 'Info Page Api',
  events: {
    'Get Info Page List Page Data Success': props<{ infoPages: InfoPage[] }>(),
    'Get Info Page List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Info Page Details Page Data Success': props<{ infoPage: InfoPage }>(),
    'Get Info Page Details Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
