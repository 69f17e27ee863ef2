/*
 * Declares what happens on a person's page, from entering to leaving it; the detail effects answer
 * with requests and navigation, and the reducer empties its state on both of these ends.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Contact } from '@people/people.models';
import { Document } from '@ui/media/documents-list/documents.models';

export const PeopleDetailActions = createActionGroup({
  source: 'People Detail',
  events: {
    'Enter Page': props<{ personId: number }>(),
    'Agenda Item Click': props<{ sessionId: number }>(),
    'Document Item Click': props<{ document: Document }>(),
    'Open Video Chat': props<{ person: Contact }>(),
    'Open Exchange Business Card Modal': props<{ personId: number }>(),
    'Leave Page': emptyProps(),
  },
});
