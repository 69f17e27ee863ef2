import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, props } from '@ngrx/store';
import { PeopleVisibility } from '@people/people.models';

export const PeopleApiActions = createActionGroup({
  source: 'People Api',
  events: {
    'Fetch Visibility Success': props<{ peopleVisibility: PeopleVisibility }>(),
    'Fetch Visibility Failure': props<{ error: HttpErrorResponse }>(),
  },
});
