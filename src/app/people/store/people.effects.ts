/*
 * Asks the server for the visibility of people as soon as there is access to an app, and passes
 * the answer to the store as an action. Losing access switches to EMPTY, which also ends a request
 * that is still being retried.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { EMPTY, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { injectAppRequest } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleApiActions } from './people-api.actions';

@Injectable()
export class PeopleEffects {
  private readonly api = inject(PeopleApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly request = injectAppRequest();

  // Nobody has access while an app is being opened, so this also asks afresh for each app.
  readonly fetchVisibility$ = createEffect(() =>
    this.authentication.hasAppAccess().pipe(
      switchMap((hasAccess) =>
        hasAccess
          ? this.request(
              (appName) => this.api.getVisibility(appName).pipe(retryUntilAnswered()),
              (peopleVisibility) => PeopleApiActions.fetchVisibilitySuccess({ peopleVisibility }),
              PeopleApiActions.fetchVisibilityFailure,
            )
          : EMPTY,
      ),
    ),
  );
}
