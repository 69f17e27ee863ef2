/*
 * Runs the page of a single post: loads it, keeps its comments up to date, and carries out likes,
 * deletions and the way back to the list. The enter and leave actions bound the reads and the
 * listening, so both end with the page. Realtime messages are turned into actions first, and one
 * of these makes the loading effect read the post again. Writes go through keys made from the
 * comment's id, and their outcome reaches the reducers as actions.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import {
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  mergeMap,
  Observable,
  startWith,
  switchMap,
  takeUntil,
} from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { refreshMap } from '@core/store/stream-operators';
import { ImageViewerService } from '@ui/media/image-viewer.service';
import { ActivityFeedApiService } from '../activity-feed-api.service';
import { FeedCommentMessage } from '../activity-feed.models';
import { ActivityFeedService } from '../activity-feed.service';
import { ActivityFeedFacadeService } from './activity-feed-facade.service';
import { ActivityFeedApiActions, ActivityFeedPostPageActions } from './activity-feed.actions';
import { WriteKey } from './write-keys';

@Injectable()
export class ActivityFeedPostPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(ActivityFeedApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly feed = inject(ActivityFeedService);
  private readonly history = inject(NavigationHistoryService);
  private readonly imageViewer = inject(ImageViewerService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly writes = inject(RunningWritesService);

  private readonly entered$ = this.actions$.pipe(ofType(ActivityFeedPostPageActions.enterPage));
  private readonly left$ = this.actions$.pipe(ofType(ActivityFeedPostPageActions.leavePage));

  /**
   * The first read starts at once without options, and each realtimeNewComment causes another,
   * marked as a background request. Standing last, takeUntil ends a running read as well as the
   * waiting, so no answer comes in for a page already left. Entering another post replaces the
   * whole stream.
   */
  readonly fetchData$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ moduleId, postId }) =>
        this.actions$.pipe(
          ofType(ActivityFeedPostPageActions.realtimeNewComment),
          map(() => inBackground()),
          startWith(undefined),
          refreshMap((options) => this.fetchPost(moduleId, postId, options)),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  /**
   * A new comment makes the page load the post again, while an update only carries over the likes
   * from the message. Deletions by others lead to no action here.
   */
  readonly listenForCommentUpdates$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ postId }) =>
        this.realtime.getChanges<FeedCommentMessage>('feedpostcomment').pipe(
          mergeMap((news): Action[] => {
            // Any of the lost messages may have been a new comment, so the post is read again as
            // if one had come.
            if (news === 'missed') return [ActivityFeedPostPageActions.realtimeNewComment()];
            const { id, feed_post, likes } = news.record;
            // The channel also brings comments on other posts.
            if (feed_post !== postId) return [];
            switch (news.change) {
              case RealtimeChangeKind.Create:
                return [ActivityFeedPostPageActions.realtimeNewComment()];
              case RealtimeChangeKind.Update:
                return [ActivityFeedPostPageActions.realtimeCommentUpdate({ commentId: id, likes })];
              default:
                return [];
            }
          }),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  readonly likeComment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedPostPageActions.toggleCommentLike),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([{ comment }, person]) => {
        // Nobody is logged in, so there is no id to add or remove.
        if (!person) return EMPTY;
        const { id } = comment;
        // The state wanted after the click, not the present one. With likes [4, 7] and person 7 it
        // is false, so unlikeComment is called, and the success action carries the same false
        // along with the person's id to the reducers.
        const liked = !comment.likes.includes(person.id);
        return this.writes.once(
          WriteKey.likeComment(id),
          this.request(
            (appName) => (liked ? this.api.likeComment(appName, id) : this.api.unlikeComment(appName, id)),
            () =>
              ActivityFeedApiActions.commentToggleLikeSuccess({ commentId: id, userId: person.id, liked }),
            ActivityFeedApiActions.writeFailure,
          ),
        );
      }),
    ),
  );

  /**
   * Only one's own comments have this menu. With nobody logged in the person's id is undefined and
   * matches no author. Further clicks are ignored until the open menu has finished.
   */
  readonly openCommentMenu$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedPostPageActions.commentClick),
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        filter(([{ comment }, person]) => comment.author.id === person?.id),
        exhaustMap(([{ event, comment }]) => this.feed.openCommentActionMenu(event, comment)),
      ),
    { dispatch: false },
  );

  /**
   * Different comments can be deleted side by side. The comment goes from the state only with
   * deleteCommentSuccess, after the server has answered.
   */
  readonly deleteComment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedPostPageActions.deleteComment),
      mergeMap(({ comment: { id } }) =>
        this.writes.once(
          WriteKey.deleteComment(id),
          this.request(
            (appName) => this.api.deleteComment(appName, id),
            () => ActivityFeedApiActions.deleteCommentSuccess({ commentId: id }),
            ActivityFeedApiActions.writeFailure,
          ),
        ),
      ),
    ),
  );

  // The list takes the post's place in the history: there is nothing to come back to.
  readonly navigateBack$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedApiActions.deletePostSuccess, ActivityFeedApiActions.hideAuthorPostsSuccess),
      concatLatestFrom(() => [this.facade.getPostPage(), this.facade.getView()]),
      filter(([action, { post }]) =>
        'postId' in action ? action.postId === post?.id : action.authorId === post?.author.id,
      ),
      map(([, , view]) => {
        // Reached only if the deleted post, or the hidden author's, is the one on this page. A
        // post not loaded yet matches neither. The comparison reads the state after the reducers
        // have run, so the post page must still hold its post after these two actions, or the
        // reader would stay on a post that is gone.
        this.history.forget();
        // Relies on a view being open whenever the page's post has matched, as its moduleId leads
        // back to the right list.
        return AppRoutingActions.goToAppModule({
          urlSegments: [view!.moduleId, ModuleTypePath.feed],
          extras: { replaceUrl: true },
        });
      }),
    ),
  );

  /**
   * Clicks are ignored while the viewer is still showing an image.
   */
  readonly viewImage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedPostPageActions.clickImage),
        exhaustMap(({ imageUrl }) => this.imageViewer.show(imageUrl)),
      ),
    { dispatch: false },
  );

  /**
   * Reads the post and the module's data together, with the same options for both. The success
   * action goes out once both have answered, and one failure is enough for fetchPostPageFailure.
   */
  private fetchPost(moduleId: number, postId: number, options?: ReadOptions): Observable<Action> {
    return this.request(
      (appName) =>
        forkJoin({
          post: this.api.getPost(appName, postId, moduleId, options),
          module: this.api.getFeedModule(appName, moduleId, options),
        }),
      (answers) => ActivityFeedApiActions.fetchPostPageSuccess(answers),
      ActivityFeedApiActions.fetchPostPageFailure,
    );
  }
}
