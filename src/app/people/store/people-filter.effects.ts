/*
 * Fetches the people tags whenever the list page is entered or a retry is asked for, and hands
 * them on as filters in an action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleApiActions } from './people-api.actions';
import { PeopleFilterActions, PeopleListActions } from './people-list.actions';

/** Reads the tags by which the list can be filtered. */
@Injectable()
export class PeopleFilterEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(PeopleApiService);
  private readonly request = injectAppRequest();

  /**
   * A retry drops a fetch still under way, so its answer can't follow the newer one. Failures go
   * out as the general Http Error, not as an action of their own.
   */
  readonly fetchFilters$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleListActions.enterPage, PeopleListActions.retry),
      switchMap(() =>
        this.request(
          (appName) => this.api.getPeopleTags(appName),
          (filters) => PeopleFilterActions.fetchFiltersSuccess({ filters }),
          PeopleApiActions.httpError,
        ),
      ),
    ),
  );
}
