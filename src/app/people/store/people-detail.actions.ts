import { createActionGroup, props } from '@ngrx/store';
import { Contact } from '@people/people.models';

export const PeopleDetailActions = createActionGroup({
  source: 'People Detail',
  events: {
    'Open Video Chat': props<{ person: Contact }>(),
  },
});
