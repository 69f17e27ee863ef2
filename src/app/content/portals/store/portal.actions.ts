/*
 * Defines the actions through which the portal pages, effects and reducer talk to each other.
 * Pages dispatch the page actions, effects answer with the API actions, and the reducer takes in
 * both.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Refresh } from '@ui/lists/list-page/refresh';
import { PortalApp, PortalFilter, PortalModuleData } from '../portal.models';

/**
 * Event names become camel-case creators: 'Enter Page' is called as enterPage. In the preauth
 * failure, portal holds the app that was to be entered, not the portal left behind.
 */
export const PortalListPageActions = createActionGroup({
  source: 'Portal List Page',
  events: {
    'Enter Page': props<{ moduleId: number }>(),
    'Leave Page': emptyProps(),
    'Refresh Page Data': props<{ moduleId: number } & Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Go To Portal App': props<{ portalApp: PortalApp }>(),
    'Preauth Nav To Portal App': props<{ portalApp: PortalApp }>(),
    'Preauth Nav To Portal App Failure': props<{ error: HttpErrorResponse; portal: PortalApp }>(),
    'Open Filter': props<{ filterName: PortalFilter }>(),
    'Update Filter': props<{ filterName: PortalFilter }>(),
    'Close Filter': emptyProps(),
    'Go To Portal State': props<{ appUrl: string }>(),
  },
});

/**
 * Names shared with the list page still give different types, as the source is part of the type;
 * the effects rely on this to tell the pages apart.
 */
export const PortalInfoPageActions = createActionGroup({
  source: 'Portal Info Page',
  events: {
    'Enter Page': props<{ moduleId: number; appId: number }>(),
    'Leave Page': emptyProps(),
    'Go To Portal App': props<{ portalApp: PortalApp }>(),
    Register: props<{ url: string }>(),
  },
});

/**
 * The list's success carries both results, so the reducer sets them in one step.
 */
export const PortalApiActions = createActionGroup({
  source: 'Portal Api',
  events: {
    'Get Portal List Page Data Success': props<{ portalApps: PortalApp[]; portalModule: PortalModuleData }>(),
    'Get Portal List Page Data Failure': props<{ error: HttpErrorResponse }>(),
    'Get Portal Info Page Data Success': props<{ portalApp: PortalApp }>(),
    'Get Portal Info Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
