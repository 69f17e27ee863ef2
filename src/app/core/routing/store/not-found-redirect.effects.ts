import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { filter, mergeMap } from 'rxjs';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { NavigationHistoryActions } from '@core/routing/navigation-history/store/navigation-history.actions';
import { getRequestedUrl, isOpenPage } from '../requested-url';
import { RoutePath } from '../route-paths';
import { AppRoutingActions } from './app-routing.actions';

/** Failed loads of whole pages, by type: the features they belong to aren't loaded at start. */
const PAGE_FAILURES = [
  '[Agenda Api] Fetch Session Page Failure',
  '[People Api] Fetch Detail Failure',
  '[Companies Api] Get Company Detail Page Data Failure',
  '[Chat Api] Get Chat Detail Failure',
  '[Livepolling Api] Get Livepoll Page Data Failure',
  '[Map Detail] Load failure',
  '[Portal Api] Get Portal Info Page Data Failure',
  '[Surveys Api] Get Survey Page Data Failure',
  '[Surveys Api] Get Survey Complete Page Data Failure',
];

@Injectable()
export class NotFoundRedirectEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);

  readonly openNotFoundPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(...PAGE_FAILURES),
      // A page that failed because the login has run out is there again after the next one.
      filter(() => !isOpenPage(getRequestedUrl(this.router))),
      // In the missing page's place, or Back would lead there and forward again.
      mergeMap(({ error }: Action & { error?: unknown }) => [
        AppRoutingActions.goToAppPage({
          urlSegments: [RoutePath.error404],
          extras: { replaceUrl: true, info: isPassingTrouble(error) && getRequestedUrl(this.router) },
        }),
        NavigationHistoryActions.forget(),
      ]),
    ),
  );
}
