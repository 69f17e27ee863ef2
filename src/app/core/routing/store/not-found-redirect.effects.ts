import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect } from '@ngrx/effects';
import { filter, mergeMap } from 'rxjs';
import { NavigationHistoryActions } from '../navigation-history/store/navigation-history.actions';
import { isPageFailure } from '../page-failures';
import { getFailureInfo, getRequestedUrl } from '../requested-url';
import { isUnprotectedPage, RoutePath } from '../route-paths';
import { AppRoutingActions } from './app-routing.actions';

@Injectable()
export class NotFoundRedirectEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);

  readonly openNotFoundPage$ = createEffect(() =>
    this.actions$.pipe(
      filter(isPageFailure),
      // A page that failed because the login has run out is there again after the next one.
      filter(() => !isUnprotectedPage(getRequestedUrl(this.router))),
      // In the missing page's place, or Back would lead there and forward again.
      mergeMap(({ error }) => [
        AppRoutingActions.goToAppPage({
          urlSegments: [RoutePath.error404],
          extras: { replaceUrl: true, info: getFailureInfo(this.router, error) },
        }),
        NavigationHistoryActions.forget(),
      ]),
    ),
  );
}
