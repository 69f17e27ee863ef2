/*
 * Declares what can happen to the menu, and in a second group the outcome of reading its modules.
 * Effects turn the one into the other, and the reducer keeps what both leave behind.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Module } from '@core/modules/module.models';

export const NavigationActions = createActionGroup({
  source: 'Navigation',
  events: {
    Created: emptyProps(),
    Destroyed: emptyProps(),
    'App Image Clicked': emptyProps(),
    'Portal Return Click': emptyProps(),
    'Open Terms and Conditions': emptyProps(),
    'Real Time Update': emptyProps(),
    'Toggle Left Sidebar Collapsed': emptyProps(),
    'Set Left Sidebar Collapsed': props<{ collapsed: boolean }>(),
    'Load Language': props<{ languageCode: string }>(),
  },
});

/**
 * Sent by the effects alone, as the answer to a created or a real time update.
 */
export const NavigationApiActions = createActionGroup({
  source: 'Navigation Api',
  events: {
    'Get Modules Success': props<{ modules: Module[] }>(),
    'Get Modules Failure': props<{ error: HttpErrorResponse }>(),
  },
});
