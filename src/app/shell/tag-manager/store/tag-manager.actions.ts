/*
 * Defines the steps from consent to running analytics, and those for removal. TagManagerEffects
 * answers most of them with the next, so a renamed or dropped action breaks the chain at that
 * point.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { TrackingTag, TrackingTagType } from '../tag-manager.models';

export const TagManagerActions = createActionGroup({
  source: 'Tag Manager',
  events: {
    'Initialise Trackers': emptyProps(),
    'Remove Trackers': emptyProps(),
    'Remove Trackers Success': emptyProps(),
    'Fetch Tags Success': props<{ tags: TrackingTag[] }>(),
    'Fetch Tags Failure': props<{ error: HttpErrorResponse }>(),
    'Load Tracking Scripts': props<{ types: TrackingTagType[] }>(),
    'Load Tracking Scripts Success': emptyProps(),
    'Initialise Analytics Success': emptyProps(),
  },
});
