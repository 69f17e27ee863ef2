/*
 * Keeps a history of visited pages by turning router navigations into history actions. A finished
 * navigation leads to `stamp` after a pause, and `stamp` leads to a new entry or an update of the
 * current one. `back` takes the opposite direction: it reads an entry from the store and navigates
 * to it.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { routerNavigatedAction } from '@ngrx/router-store';
import { debounceTime, filter, map, tap } from 'rxjs';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AppRoutingFacadeService } from '@core/routing/app-routing-facade.service';
import { pathSegments } from '@core/routing/path-segments';
import { isOpenPage } from '@core/routing/requested-url';
import { RoutePath } from '@core/routing/route-paths';
import { NavigationHistoryActions, NavigationHistoryItem } from './navigation-history.actions';
import { NavigationHistoryFacadeService } from './navigation-history-facade.service';

/** Pages that forward follow each other faster than this; only the last one counts. */
const SETTLED_AFTER_MS = 300;

@Injectable()
export class NavigationHistoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  private readonly facade = inject(NavigationHistoryFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly analytics = inject(AnalyticsService);

  /**
   * Each navigation restarts the wait, and the URL is read only afterwards. Navigations at 0 and
   * 100 ms thus give one stamp at about 400 ms, for the second page.
   */
  readonly stampNavigation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(routerNavigatedAction),
      debounceTime(SETTLED_AFTER_MS),
      filter(() => isStamped(this.router.url)),
      map(() => NavigationHistoryActions.stamp()),
    ),
  );

  /**
   * Also answers stamps dispatched elsewhere, which haven't passed the `isStamped` filter.
   */
  readonly stamp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationHistoryActions.stamp),
      concatLatestFrom(() => [this.facade.getCurrentState(), this.routing.getRouteParams()]),
      tap(([, , params]) => this.analytics.setItemsFromNavigation(params)),
      map(([, current]) => {
        const item = toHistoryItem(this.router.url);
        // Only the path decides. Going from `/demo/list?day=1` to `/demo/list?day=2` updates the
        // entry, so the way back doesn't lead through each change of the query.
        return item.url === current?.url
          ? NavigationHistoryActions.updateSuccess({ item })
          : NavigationHistoryActions.stampSuccess({ item });
      }),
    ),
  );

  /**
   * Reducers run before effects, so the state read here is the one that `back` has already
   * produced. Without an entry nothing is opened. The stream yields history items rather than
   * actions, hence `dispatch: false`.
   */
  readonly back$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NavigationHistoryActions.back),
        concatLatestFrom(() => this.facade.getCurrentState()),
        map(([, previous]) => previous),
        filter((previous) => previous !== undefined),
        tap(({ url, params }) => void this.router.navigateByUrl(params ? `${url}?${params}` : url)),
      ),
    { dispatch: false },
  );
}

/** Whether somebody may want to come back to the page: neither a login page nor one that only forwards. */
function isStamped(url: string): boolean {
  // The first segment is the app. A module address with just a numeric id counts as bare; one more
  // segment makes it a page of its own. An address that names only the app has no `page` and isn't
  // stamped either.
  const [, page, id, ...rest] = pathSegments(url);
  const isBareModule = page === RoutePath.module && /^\d+$/.test(id ?? '') && !rest.length;
  return page !== undefined && !isOpenPage(url) && !isBareModule;
}

/**
 * Drops the fragment and stores the query without its question mark, which `back$` puts in again:
 * `/demo/list?day=1#top` becomes the path `/demo/list` with `day=1`.
 */
function toHistoryItem(url: string): NavigationHistoryItem {
  const [address] = url.split('#', 1);
  const queryStart = address.indexOf('?');
  return queryStart < 0
    ? { url: address }
    : { url: address.slice(0, queryStart), params: address.slice(queryStart + 1) };
}
