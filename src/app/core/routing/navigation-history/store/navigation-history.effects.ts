import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { routerNavigatedAction } from '@ngrx/router-store';
import {
  debounce,
  delay,
  EMPTY,
  filter,
  map,
  Observable,
  startWith,
  switchMap,
  take,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { NavigationInfo } from '../../navigation-info';
import { pathSegments } from '../../path-segments';
import { isUnprotectedPage, RoutePath } from '../../route-paths';
import { AppRoutingFacadeService } from '../../store/app-routing-facade.service';
import { NavigationHistoryFacadeService } from './navigation-history-facade.service';
import { NavigationHistoryActions, NavigationHistoryItem } from './navigation-history.actions';

/** Pages that forward follow each other faster than this; only the last one counts. */
const SETTLED_AFTER_MS = 300;

@Injectable()
export class NavigationHistoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  /** For a page that couldn't be loaded, the address bar names it and the router doesn't. */
  private readonly location = inject(Location);
  private readonly facade = inject(NavigationHistoryFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly analytics = inject(AnalyticsService);

  private readonly atRest$ = this.router.events.pipe(
    startWith(undefined),
    delay(0),
    filter(() => !this.router.currentNavigation()),
  );

  readonly stampNavigation$ = createEffect(() =>
    this.actions$.pipe(
      ofType(routerNavigatedAction),
      // The page that one is forwarded to may take longer than that to load.
      debounce(() => timer(SETTLED_AFTER_MS).pipe(switchMap(() => this.atRest$))),
      filter(() => isStamped(this.location.path())),
      map(() => NavigationHistoryActions.stamp()),
    ),
  );

  readonly stamp$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationHistoryActions.stamp),
      concatLatestFrom(() => [this.facade.getCurrentState(), this.routing.getRouteParams()]),
      tap(([, , params]) => this.analytics.setItemsFromNavigation(params)),
      map(([, current]) => {
        const item = toHistoryItem(this.location.path());
        const isByBrowser = this.router.lastSuccessfulNavigation()?.trigger === 'popstate';
        return isByBrowser || item.url === current?.url
          ? NavigationHistoryActions.updateSuccess({ item })
          : NavigationHistoryActions.stampSuccess({ item });
      }),
    ),
  );

  readonly dropLeftPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(NavigationHistoryActions.forget, NavigationHistoryActions.back),
      concatLatestFrom(() => this.facade.getCurrentState()),
      switchMap(([, current]) => (current && this.isOpen(current) ? this.whenLeft(current) : EMPTY)),
      map(() => NavigationHistoryActions.leaveSuccess()),
    ),
  );

  readonly back$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(NavigationHistoryActions.back),
        concatLatestFrom(() => this.facade.getHistory()),
        // The open page may have no entry: the login has none, and others get theirs after a moment.
        map(([, history]) => history.filter((item) => !this.isOpen(item)).at(-1)),
        filter((previous) => previous !== undefined),
        tap(({ url, params }) => {
          const info: NavigationInfo = { isBack: true };
          void this.router.navigateByUrl(params ? `${url}?${params}` : url, { info });
        }),
      ),
    { dispatch: false },
  );

  private isOpen({ url }: NavigationHistoryItem): boolean {
    return url === toHistoryItem(this.location.path()).url;
  }

  /** Ends without a value when the router comes to rest on that very page. */
  private whenLeft(page: NavigationHistoryItem): Observable<unknown> {
    return this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd && !this.isOpen(page)),
      take(1),
      takeUntil(this.atRest$),
    );
  }
}

/** Whether somebody may want to come back to the page: neither a login page nor one that only forwards. */
function isStamped(url: string): boolean {
  const [, page, id, ...rest] = pathSegments(url);
  const isBareModule = page === RoutePath.module && /^\d+$/.test(id ?? '') && !rest.length;
  return page !== undefined && page !== RoutePath.response && !isUnprotectedPage(url) && !isBareModule;
}

function toHistoryItem(url: string): NavigationHistoryItem {
  const queryStart = url.indexOf('?');
  return queryStart < 0 ? { url } : { url: url.slice(0, queryStart), params: url.slice(queryStart + 1) };
}
