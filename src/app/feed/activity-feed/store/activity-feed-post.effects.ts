/*
 * Turns what a reader does with a post into calls to the platform, menus, toasts and
 * announcements. The writing effects take an action, add the logged-in person where needed, and
 * dispatch either a success action or writeFailure. The reducers wait for those success actions,
 * so a write changes nothing in the store before its answer has come. Comments and replies share
 * sendComment, which takes the text from a message box and not from the action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { EMPTY, exhaustMap, map, mergeMap, Observable, switchMap, tap } from 'rxjs';
import { AuthenticationApiService } from '@core/login/authentication-api.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { filterNil } from '@core/store/stream-operators';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { MessageBoxesService } from '@engagement/messages/message-boxes.service';
import { ActivityFeedApiService } from '../activity-feed-api.service';
import { FeedPostComment, FeedPostMessage } from '../activity-feed.models';
import { ActivityFeedService } from '../activity-feed.service';
import { ActivityFeedFacadeService } from './activity-feed-facade.service';
import {
  ActivityFeedActions,
  ActivityFeedApiActions,
  ActivityFeedPostModalActions,
  ActivityFeedPostPageActions,
} from './activity-feed.actions';
import { WriteKey } from './write-keys';

/** What is done with a post, on either page. */
@Injectable()
export class ActivityFeedPostEffects {
  /**
   * The injected fields must stay above the effects. createEffect runs its function at once, and
   * fields are initialised from top to bottom, so an effect placed higher would find this.actions$
   * undefined.
   */
  private readonly actions$ = inject(Actions);
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly api = inject(ActivityFeedApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly authenticationApi = inject(AuthenticationApiService);
  private readonly boxes = inject(MessageBoxesService);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly feed = inject(ActivityFeedService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly request = injectAppRequest();
  private readonly tagging = inject(TaggingService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Starts from the realtime stream instead of an action. An empty array makes mergeMap emit
   * nothing, so a notice of missed messages and changes other than updates end here. Likes and
   * text are all that changePost replaces for this action, so the rest of the record is left out.
   */
  readonly listenForPostUpdates$ = createEffect(() =>
    this.realtime.getChanges<FeedPostMessage>('feedpost').pipe(
      // The open page reads its posts anew.
      mergeMap((news) =>
        news === 'missed' || news.change !== RealtimeChangeKind.Update ? [] : [news.record],
      ),
      map(({ id, likes, text }) => ActivityFeedActions.realtimePostUpdate({ postId: id, likes, text })),
    ),
  );

  /**
   * mergeMap lets likes of different posts run side by side, where switchMap would drop the answer
   * to an earlier one.
   */
  readonly togglePostLike$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.togglePostLike),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([{ post }, person]) => {
        // EMPTY ends just this inner stream, so the effect goes on listening for the next click.
        if (!person) return EMPTY;
        // The wanted state is worked out once from the clicked post and serves both the call and
        // the success action. With likes [3, 7], person 7 gets false, so unlikePost is called and
        // the reducer takes 7 out; person 5 gets true and is added.
        const liked = !post.likes.includes(person.id);
        return this.writes.once(
          WriteKey.likePost(post.id),
          this.request(
            (appName) =>
              liked ? this.api.likePost(appName, post.id) : this.api.unlikePost(appName, post.id),
            () => ActivityFeedApiActions.postToggleLikeSuccess({ postId: post.id, userId: person.id, liked }),
            ActivityFeedApiActions.writeFailure,
          ),
        );
      }),
    ),
  );

  /**
   * The action carries only the post's id. The text comes from the box under
   * WriteKey.comment(postId), so whatever fills that box must use the same key.
   */
  readonly submitComment$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.submitComment),
      mergeMap(({ postId }) =>
        this.sendComment(WriteKey.comment(postId), postId, (appName, text) =>
          this.api.postComment(appName, postId, text),
        ),
      ),
    ),
  );

  /**
   * The box belongs to the comment being answered, while postId tells the reducer which post
   * receives the reply. Success is the same action as for a plain comment, so a reply is also put
   * at the front of the post's comments.
   */
  readonly submitCommentReply$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedPostPageActions.submitCommentReply),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      mergeMap(([{ commentId, postId }, person]) =>
        person
          ? this.sendComment(WriteKey.reply(commentId), postId, (appName, text) =>
              this.api.replyToComment(appName, commentId, text, person.id, postId),
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * exhaustMap ignores further clicks until the stream of the menu has ended. The post counts as
   * the reader's own only if the ids match, and whether anybody is logged in is passed separately.
   */
  readonly openActionMenu$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedActions.openActionMenu),
        concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
        exhaustMap(([{ event, post }, person]) =>
          this.feed.openPostActionMenu(event, post, post.author.id === person?.id, !!person),
        ),
      ),
    { dispatch: false },
  );

  /**
   * The menu yields only the chosen reason, so the post's id is added from the action that opened
   * it. A nil answer is dropped by filterNil; a reason becomes reportPostAction, which reportPost$
   * sends.
   */
  readonly openReportPostMenu$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.openReportPostMenu),
      exhaustMap(({ postId }) =>
        this.feed.openReportMenu().pipe(
          filterNil(),
          map((action) => ActivityFeedActions.reportPostAction({ postId, action })),
        ),
      ),
    ),
  );

  /**
   * Reports run side by side and use no write key, unlike likes and deletions.
   */
  readonly reportPost$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.reportPostAction),
      mergeMap(({ postId, action }) =>
        this.request(
          (appName) => this.api.reportPost(appName, postId, action),
          () => ActivityFeedApiActions.reportPostSuccess(),
          ActivityFeedApiActions.writeFailure,
        ),
      ),
    ),
  );

  /**
   * Without dispatch false, the action that passes through tap would be sent to the store again
   * and trigger this effect without end.
   */
  readonly reportPostSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.reportPostSuccess),
        tap(() => this.toasts.success('ACTIVITY_FEED_TOAST_REPORTED')),
      ),
    { dispatch: false },
  );

  // The whole list of hidden authors is written, so each write starts from what the one before has left.
  readonly hideAuthor$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.hideAuthorPosts),
      mergeMap(({ authorId }) =>
        this.writes.inTurn(
          WriteKey.hideAuthor,
          this.request(
            (appName) =>
              this.authenticationApi
                .getAuthenticatedPerson(appName)
                .pipe(switchMap(({ body }) => this.api.hidePostsFromAuthor(appName, authorId, body))),
            (_, appName) => [
              ActivityFeedApiActions.hideAuthorPostsSuccess({ authorId }),
              AuthenticationActions.refreshAuthenticatedPerson({ appName }),
            ],
            ActivityFeedApiActions.writeFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * The key contains the post's id, so deletions of different posts are kept apart. On success the
   * list reducer drops its held pages instead of taking out one row.
   */
  readonly deletePost$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ActivityFeedActions.deletePost),
      mergeMap(({ postId }) =>
        this.writes.once(
          WriteKey.deletePost(postId),
          this.request(
            (appName) => this.api.deletePost(appName, postId),
            () => ActivityFeedApiActions.deletePostSuccess({ postId }),
            ActivityFeedApiActions.writeFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * The modal needs the module's id, which the action lacks, so it is taken from the open view.
   * When there is no view, nothing opens.
   */
  readonly openEditPostModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedActions.openEditPostModal),
        concatLatestFrom(() => this.facade.getView()),
        exhaustMap(([{ post }, view]) => (view ? this.feed.showEditPostModal(view.moduleId, post) : EMPTY)),
      ),
    { dispatch: false },
  );

  /** Those who look see it in the feed. */
  readonly tellSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(
          ActivityFeedApiActions.submitPostSuccess,
          ActivityFeedApiActions.editPostSuccess,
          ActivityFeedApiActions.deletePostSuccess,
          ActivityFeedApiActions.hideAuthorPostsSuccess,
          ActivityFeedApiActions.submitCommentSuccess,
          ActivityFeedApiActions.deleteCommentSuccess,
          ActivityFeedPostModalActions.removePhoto,
        ),
        tap(() => this.announcer.announce('DIALOG_SUCCESS_MESSAGE')),
      ),
    { dispatch: false },
  );

  /**
   * One handler is enough for likes, comments, reports, hidden authors and deletions, because each
   * request in this class maps its failure to writeFailure.
   */
  readonly writeFailureToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(ActivityFeedApiActions.writeFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );

  /** What stands in the subject's box. */
  private sendComment(
    subject: string,
    postId: number,
    send: (appName: string, text: string) => Observable<FeedPostComment>,
  ): Observable<Action> {
    // The tags are read right away, before the request is made, whereas the text arrives later
    // through the callback of the box.
    const tags = this.boxes.getBox(subject).getTags();
    // The text becomes HTML first and its newlines become line-break tags afterwards; the other
    // way round, transformTextToHtml would be given those tags as part of the text. What goes into
    // the store is the comment that the platform returns, not the typed text.
    return this.request(
      (appName) =>
        this.boxes.send(subject, ({ text }) =>
          send(appName, this.tagging.transformTextToHtml(text, tags).replaceAll('\n', '<br>')),
        ),
      (comment) => ActivityFeedApiActions.submitCommentSuccess({ postId, comment }),
      ActivityFeedApiActions.writeFailure,
    );
  }
}
