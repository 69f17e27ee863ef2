/*
 * Keeps the leaderboard filled while its page is open. Entering the page starts a stream in which
 * scrolling and changes on the server take turns: a side asks for the page beyond it, undefined
 * for a new reading from the top. The pages held are not passed along but read from the store
 * right before each request, so an answer has to go through the reducer before the next request
 * builds on it.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import {
  debounceTime,
  EMPTY,
  expand,
  map,
  merge,
  Observable,
  startWith,
  switchMap,
  takeUntil,
  toArray,
} from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { ListSide } from '@ui/lists/list.models';
import { CursorPageWindow, getCursorUrl } from '@ui/lists/page-window';
import { refreshMap } from '@core/store/stream-operators';
import { GamificationApiService } from '../gamification-api.service';
import { LeaderboardEntry } from '../gamification.models';
import { GamificationFacadeService } from './gamification-facade.service';
import {
  GamificationApiActions,
  GamificationLeaderboardPageActions as PageActions,
} from './gamification.actions';

@Injectable()
export class GamificationLeaderboardEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(GamificationApiService);
  private readonly facade = inject(GamificationFacadeService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();

  /**
   * Ends the stream of the current visit only. It is applied inside the switchMap, so the effect
   * itself lives on and the next enterPage starts anew.
   */
  private readonly leave$ = this.actions$.pipe(ofType(PageActions.leavePage));
  /** While the best players are among the rows. */
  private readonly changed$ = this.facade.getScrollTopDisabled().pipe(
    switchMap((holdsTop) =>
      holdsTop ? this.realtime.whenChanged('challengecompletion', 'challengemodule') : EMPTY,
    ),
    // Those who solve a challenge together cost one reading.
    debounceTime(500),
    map(() => undefined),
  );

  /** One request at a time, each starting from the pages that the one before has left. */
  readonly fetchLeaderboard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.enterPage),
      switchMap(({ challengeModuleId }) =>
        merge(this.actions$.pipe(ofType(PageActions.scrollTo)), this.changed$).pipe(
          map((action) => action?.position),
          startWith(undefined),
          refreshMap((side) => {
            // Before the first answer there are no pages, and the empty window makes fetchTop read
            // just the first one.
            const pages = currentValue(this.facade.getGamificationLeaderboardPageState())?.pages ?? {};
            return side ? this.fetchBeyond(side, pages) : this.fetchTop(challengeModuleId, pages);
          }, 0),
          takeUntil(this.leave$),
        ),
      ),
    ),
  );

  readonly goToProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PageActions.goToProfile),
      map(({ personId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] })),
    ),
  );

  /** Reads as many pages as are held, so that nobody loses the rows they are looking at. */
  private fetchTop(moduleId: number, held: CursorPageWindow<LeaderboardEntry>): Observable<Action> {
    // A link to a previous page means that the held rows don't begin at the top. The success
    // action replaces the whole window, so reading from the top would take away the rows on
    // screen.
    if (getCursorUrl('previous', held)) return EMPTY;
    // With three pages held, the first answer has index 0 and 1 < 3 fetches the second, then 2 < 3
    // the third, and 3 < 3 stops. With none held, 1 < 0 stops after the first page. A page without
    // a next link ends the reading sooner. toArray gathers the pages in order, so the store
    // changes once and not page by page.
    const count = Object.keys(held).length;
    return this.request(
      (appName) =>
        this.api.getLeaderboardInitialPage(appName, moduleId).pipe(
          expand(({ next }, index) =>
            next && index + 1 < count ? this.api.getLeaderboardPage(next) : EMPTY,
          ),
          toArray(),
        ),
      (pages) => GamificationApiActions.getLeaderboardPageDataSuccess({ pages }),
      GamificationApiActions.getLeaderboardPageDataFailure,
    );
  }

  private fetchBeyond(position: ListSide, held: CursorPageWindow<LeaderboardEntry>): Observable<Action> {
    // Scrolling to the top follows the link to the previous page, the other side the one to the
    // next.
    const url = getCursorUrl(position === 'top' ? 'previous' : 'next', held);
    // Nothing lies beyond that side, so neither a request nor an action follows.
    if (!url) return EMPTY;
    // The position goes back with the page, because the reducer has to know at which end to add
    // it.
    return this.request(
      () => this.api.getLeaderboardPage(url),
      (paginatedResponse) =>
        GamificationApiActions.getLeaderboardPageFromCursorSuccess({ position, paginatedResponse }),
      GamificationApiActions.getLeaderboardPageFromCursorFailure,
    );
  }
}
