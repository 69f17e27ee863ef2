import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { catchError, EMPTY, map, of, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleApiActions } from './people-api.actions';

@Injectable()
export class PeopleEffects {
  private readonly api = inject(PeopleApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);

  // Nobody has access while an app is being opened, so this also asks afresh for each app.
  readonly fetchVisibility$ = createEffect(() =>
    this.authentication.hasAppAccess().pipe(
      switchMap((hasAccess) => {
        const appName = currentValue(this.appCore.getAppName());
        if (!hasAccess || !appName) return EMPTY;
        return this.api.getVisibility(appName).pipe(
          map((peopleVisibility) => PeopleApiActions.fetchVisibilitySuccess({ peopleVisibility })),
          catchError((error) => of(PeopleApiActions.fetchVisibilityFailure({ error }))),
        );
      }),
    ),
  );
}
