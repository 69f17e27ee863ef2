/*
 * Names what happens while an event app is opened, refreshed and left. Effects and reducers meet
 * only through these actions: `initialiseApp` sets the work going, and the success actions report
 * its single steps.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { AppSettings } from './app-settings.models';

/**
 * Creator and type both come from the key: 'Set App Name' gives `setAppName` with the type `[App
 * Core] Set App Name`.
 */
export const AppCoreActions = createActionGroup({
  source: 'App Core',
  events: {
    'Initialise Platform': emptyProps(),
    'Initialise App': props<{ appName: string }>(),
    'Initialise App Success': emptyProps(),
    'Initialise App Failure': props<{ error: HttpErrorResponse }>(),
    'Set App Name': props<{ appName: string }>(),
    'Load App Settings': props<{ appName: string }>(),
    'Refresh App Settings': props<{ appName: string }>(),
    'Navigate Home': emptyProps(),
    /** The organiser has removed the module that the event opens with. */
    'Homepage Missing': emptyProps(),
    /** What is held for one person must go: see `CurrentPersonService`. */
    'Person Changed': emptyProps(),
    'Initialise Push Notifications Success': props<{ osUserId: string | undefined }>(),
    'Initialise App Language Success': emptyProps(),
    'Initialise Analytics Success': emptyProps(),
    'Initialise Branding': emptyProps(),
    'Initialise Status Bar Success': emptyProps(),
  },
});

/**
 * Outcome of a settings request. Settings equal to those already held bring no success action.
 */
export const AppCoreApiActions = createActionGroup({
  source: 'App Core Api',
  events: {
    'Load App Settings Success': props<{ appSettings: AppSettings }>(),
    'Load App Settings Failure': props<{ error: HttpErrorResponse }>(),
  },
});
