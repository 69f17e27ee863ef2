/*
 * Loads the pages of the post list, keeps the list up to date with what others post, and opens
 * what is reached from it. Actions come in, the open view and the held pages are read from the
 * facade, and the answers go back as actions for the list reducer. NgRx runs the reducers before
 * the effects, so the state read here is the one after the action. The reset$ stream ties the
 * parts together: it starts a fresh load and ends reads that belong to the list as it was.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  EMPTY,
  exhaustMap,
  forkJoin,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { inBackground } from '@core/rest/background-request';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { NavigationInfo } from '@core/routing/navigation-info';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { ListSide } from '@ui/lists/list.models';
import { getAdjoiningNumber, getPagesInOrder } from '@ui/lists/page-window';
import { ActivityFeedApiService } from '../activity-feed-api.service';
import {
  ActivityFeedModuleData,
  ActivityFeedView,
  FeedPostMessage,
  POSTS_PER_PAGE,
} from '../activity-feed.models';
import { ActivityFeedService } from '../activity-feed.service';
import { ActivityFeedFacadeService } from './activity-feed-facade.service';
import { ActivityFeedListState, getTime } from './activity-feed-list.reducer';
import {
  ActivityFeedActions,
  ActivityFeedApiActions,
  ActivityFeedListActions,
} from './activity-feed.actions';

@Injectable()
export class ActivityFeedListEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ActivityFeedApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly feed = inject(ActivityFeedService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();

  /** The list is empty after each of these, and what was asked for before is no longer wanted. */
  private readonly reset$ = this.actions$.pipe(
    ofType(
      ActivityFeedListActions.enterPage,
      ActivityFeedListActions.leavePage,
      ActivityFeedListActions.viewNewPosts,
      ActivityFeedApiActions.submitPostSuccess,
      ActivityFeedApiActions.hideAuthorPostsSuccess,
    ),
  );

  /**
   * What the reducer has left decides what to fetch. After a reset no pages are held, so a first
   * page is loaded. After a deletion the held pages remain and only the last is read again, unless
   * the deleted post was the only one left, which leads to a first page too. A later action
   * cancels the read in progress through switchMap, so leaving the page also stops a load.
   */
  readonly activityFeedPageData$ = createEffect(() =>
    merge(this.reset$, this.actions$.pipe(ofType(ActivityFeedApiActions.deletePostSuccess))).pipe(
      concatLatestFrom(() => [this.facade.getView(), this.facade.getList()]),
      switchMap(([action, view, { module, pages }]) => {
        // Both leaving the list and a deletion on the post's own page can come through here, when
        // there is no list on screen to fill.
        if (view?.type !== ActivityFeedView.ListPage) return EMPTY;
        const last = getPagesInOrder(pages).at(-1);
        return last
          ? this.refillPage(view.moduleId, last.number)
          : this.fetchFirstPage(view.moduleId, 'page' in action ? action.page : 0, module);
      }),
    ),
  );

  /**
   * While one page is being fetched, further scrolling is ignored. A reset ends the fetch, as its
   * page would otherwise be added to a list that has been emptied, and the next scroll is free to
   * start another.
   */
  readonly fetchNextPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedListActions.scrollTo),
      concatLatestFrom(() => [this.facade.getView(), this.facade.getList()]),
      exhaustMap(([{ position }, view, list]) =>
        view ? this.fetchPage(view.moduleId, position, list).pipe(takeUntil(this.reset$)) : EMPTY,
      ),
    ),
  );

  /**
   * New posts are only announced, not inserted, so the rows do not move under the reader. Changes
   * of other kinds lead to no action here.
   */
  readonly listenForNewPosts$ = createEffect(() =>
    this.realtime.getChanges<FeedPostMessage>('feedpost').pipe(
      concatLatestFrom(() => this.facade.getView()),
      mergeMap(([news, view]) => {
        if (view?.type !== ActivityFeedView.ListPage) return EMPTY;
        // Messages have been lost, so the first page has to tell what happened meanwhile.
        if (news === 'missed') return this.findMissedPosts(view.moduleId);
        const { change, record } = news;
        return change === RealtimeChangeKind.Create ? this.announce(record.id, record.author_inlined) : [];
      }),
    ),
  );

  readonly loginToPost$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedListActions.clickLoginToPost),
        tap(() => this.loginPrompt.navigateToLoginWithRedirect()),
      ),
    { dispatch: false },
  );

  /**
   * Another start is ignored until the modal that is open has finished.
   */
  readonly openNewPostModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedListActions.startNewPost),
        exhaustMap(({ moduleId, ...options }) => this.feed.showNewPostModal(moduleId, options)),
      ),
    { dispatch: false },
  );

  readonly navigateToPost$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedListActions.clickPost),
      map(({ moduleId, postId, toComment }) =>
        AppRoutingActions.goToAppModule({
          urlSegments: [moduleId, ModuleTypePath.feed, postId],
          extras: { info: { toComment } satisfies NavigationInfo },
        }),
      ),
    ),
  );

  /**
   * Compares a fresh first page with the newest post known. If that is post 9 and the page holds
   * 11, 10, 9 and 8, then 11 and 10 are announced while 9 and 8 get their current likes and text.
   * A failure yields no action, and a reset stops the retries.
   */
  private findMissedPosts(moduleId: number): Observable<Action> {
    return this.request(
      (appName) =>
        this.api
          .getPaginatedPosts(appName, moduleId, 0, POSTS_PER_PAGE, inBackground())
          .pipe(retryUntilAnswered()),
      ({ results }) => {
        // Read when the answer arrives, not when the request starts, since retries may take long
        // and the list can have loaded meanwhile. Before any first page it is Infinity and nothing
        // counts as new.
        const { newest } = currentValue(this.facade.getList());
        return results.flatMap((post): Action[] =>
          getTime(post) > newest
            ? this.announce(post.id, post.author)
            : [
                ActivityFeedActions.realtimePostUpdate({
                  postId: post.id,
                  likes: post.likes,
                  text: post.text,
                }),
              ],
        );
      },
      () => [],
    ).pipe(takeUntil(this.reset$));
  }

  /** The list reloads by itself after one's own post. */
  private announce(postId: number, author: { id: number } | undefined): Action[] {
    // With nobody logged in, each post counts as somebody else's.
    const person = currentValue(this.authentication.getAuthenticatedPerson());
    return person && author?.id === person.id
      ? []
      : [ActivityFeedListActions.realtimePostCreation({ postId })];
  }

  /**
   * Loads a page and the module's data together. Both must succeed, as forkJoin fails with the
   * first error. Data already held is passed as known and not requested again: the reducer keeps
   * it after one's own post, but drops it on viewNewPosts.
   */
  private fetchFirstPage(
    moduleId: number,
    number: number,
    known?: ActivityFeedModuleData,
  ): Observable<Action> {
    return this.request(
      (appName) =>
        forkJoin({
          page: this.api.getPaginatedPosts(appName, moduleId, number, POSTS_PER_PAGE),
          module: known ? of(known) : this.api.getFeedModule(appName, moduleId),
        }),
      (answers) => ActivityFeedApiActions.getActivityFeedPageDataSuccess(answers),
      ActivityFeedApiActions.getActivityFeedPageDataFailure,
    );
  }

  /** After a deletion the next page begins one post later: that one has moved up into the last page held. */
  private refillPage(moduleId: number, number: number): Observable<Action> {
    // With three posts a page, deleting 8 from [9, 8, 7] makes the server's page [9, 7, 6], and
    // the reducer appends the 6. A failure yields no action, which leaves the list as it is.
    return this.request(
      (appName) => this.api.getPaginatedPosts(appName, moduleId, number, POSTS_PER_PAGE, inBackground()),
      (page) => ActivityFeedApiActions.refillPageSuccess({ page }),
      () => [],
    );
  }

  private fetchPage(moduleId: number, position: ListSide, list: ActivityFeedListState): Observable<Action> {
    // Where no page adjoins on that side, page 0 is asked for.
    const number = getAdjoiningNumber(position, list.pages) ?? 0;
    // The posts of others have pushed the last ones of the page above out of it since.
    const limit = POSTS_PER_PAGE + (position === 'top' ? list.newPosts.length : 0);
    // With 3 new posts the page above is requested with a limit of POSTS_PER_PAGE + 3. Downwards
    // the limit stays plain, and a post that two pages then share is shown once by getRows.
    return this.request(
      (appName) => this.api.getPaginatedPosts(appName, moduleId, number, limit),
      (page) => ActivityFeedApiActions.fetchPaginationSuccess({ position, page }),
      ActivityFeedApiActions.fetchPaginationFailure,
    );
  }
}
