/*
 * Actions of the iframe page and the answers to its request. Entering starts the request, leaving
 * ends it, and the success carries all modules that were read.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { IframeModuleData } from '../iframe.models';

export const IframeActions = createActionGroup({
  source: 'Iframe',
  events: {
    'Enter Page': props<{ moduleId: number }>(),
    'Leave Page': emptyProps(),
  },
});

export const IframeApiActions = createActionGroup({
  source: 'Iframe Api',
  events: {
    'Get Iframe Modules Success': props<{ modules: IframeModuleData[] }>(),
    'Get Iframe Modules Failure': props<{ error: HttpErrorResponse }>(),
  },
});
