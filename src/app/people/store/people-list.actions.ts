/*
 * Names what can happen to the list of people and to its filters. The effects turn these actions
 * into requests and navigation, while the reducer keeps what they change.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { PersonTag } from '@core/api-model/person-tag';
import { ListSide } from '@ui/lists/list.models';
import { TagFilterResult } from '@ui/tags/tag';

/**
 * Only Enter Page has a page property. The effects look for that key to tell where a new list
 * begins, so another event here would change its first page by having one.
 */
export const PeopleListActions = createActionGroup({
  source: 'People List',
  events: {
    /** Who comes back begins at the page where they were. */
    'Enter Page': props<{ moduleId: number; page: number }>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Person': props<{ personId: number }>(),
    'Scroll To': props<{ position: ListSide }>(),
    Retry: emptyProps(),
    'Leave Page': emptyProps(),
  },
});

export const PeopleFilterActions = createActionGroup({
  source: 'People Filter',
  events: {
    'Fetch Filters Success': props<{ filters: PersonTag[] }>(),
    'Apply Filters': props<{ filters: TagFilterResult<PersonTag> }>(),
    'Remove Filter': props<{ filterId: number }>(),
  },
});
