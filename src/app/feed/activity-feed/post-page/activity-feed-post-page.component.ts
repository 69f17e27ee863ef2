/*
 * Shows one post with its comments, and a bar in which the next comment or reply is written. The
 * two ids of the route go to the store through enterPage, and the store gives back the page and
 * the comment that is being replied to, if there is one. That comment steers the bar: the gist,
 * the key of the draft and the action that send dispatches all depend on it, and without it they
 * fall back to the post. Comments are drawn in steps, and one that was just sent is scrolled into
 * view.
 */
import {
  afterRenderEffect,
  ChangeDetectorRef,
  Component,
  computed,
  inject,
  linkedSignal,
  OnDestroy,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest } from 'rxjs';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { currentValue } from '@core/store/current-value';
import { getFullName } from '@people/person/person-name/name-parts';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { nextFrame } from '@ui/frame/next-frame';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { FeedPost, FeedPostComment } from '../activity-feed.models';
import { CommentClick } from '../comment/activity-feed-comment.component';
import { getGist } from '../gist';
import { ActivityFeedNewCommentComponent } from '../new-comment/activity-feed-new-comment.component';
import { ActivityFeedPostComponent } from '../post/activity-feed-post.component';
import { ActivityFeedFacadeService } from '../store/activity-feed-facade.service';
import {
  ActivityFeedActions,
  ActivityFeedApiActions,
  ActivityFeedPostPageActions,
} from '../store/activity-feed.actions';
import { WriteKey } from '../store/write-keys';

/** A busy post has hundreds of comments. So many are drawn at once, which a slow phone can do. */
const STEP = 8;

@Component({
  selector: 'ov-activity-feed-post-page',
  imports: [
    ActivityFeedNewCommentComponent,
    ActivityFeedPostComponent,
    InfiniteScrollDirective,
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-feed-post-page.component.html',
  styleUrl: './activity-feed-post-page.component.scss',
})
export class ActivityFeedPostPageComponent implements OnDestroy {
  private readonly changes = inject(ChangeDetectorRef);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);

  private readonly ids$ = combineLatest({
    moduleId: injectRouteId(RouteParam.moduleId),
    postId: injectRouteId('postId'),
  });
  /**
   * Undefined for as long as the bar isn't drawn.
   */
  private readonly commentBar = viewChild(ActivityFeedNewCommentComponent);

  protected readonly getFullName = getFullName;
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly page = toSignal(this.facade.getPostPage(), { requireSync: true });
  /**
   * Goes back to 8 when another post is shown. The source is the id and not the post, so a new
   * object for the same post, after a like for instance, leaves somebody who has got to 24
   * comments at 24.
   */
  protected readonly drawnComments = linkedSignal({
    source: computed(() => this.page().post?.id),
    computation: () => STEP,
  });
  protected readonly replyingToComment = toSignal(this.facade.getPostPageReplyingToComment());

  /** Of what the next comment answers. */
  protected readonly gist = computed(() => {
    // A comment goes before the post. Until the post is loaded there is neither, and the gist is
    // empty.
    const answered = this.replyingToComment() ?? this.page().post;
    return answered ? getGist(answered) : '';
  });

  constructor() {
    // The router knows its current navigation only while it lasts, so the flag is read in the
    // constructor and not later.
    if (getNavigationInfo(inject(Router).currentNavigation()).toComment) {
      // The bar may be drawn long after the page is created, so this waits for it. It ends itself
      // after the first focus, or a bar that is drawn anew would take the focus again.
      const start = afterRenderEffect(() => {
        if (!this.commentBar()) return;
        this.commentBar()?.focus();
        start.destroy();
      });
    }
    this.ids$.pipe(takeUntilDestroyed()).subscribe((ids) => this.load(ids));
    // It goes in above the others, out of sight for who has read on.
    inject(Actions)
      .pipe(ofType(ActivityFeedApiActions.submitCommentSuccess), takeUntilDestroyed())
      .subscribe(async ({ comment }) => {
        // The action arrives before the comment is drawn. Without the wait its element might not
        // be found, and the "?." would skip the scrolling silently.
        await nextFrame();
        // With "nearest" nothing moves if the whole comment is in view already.
        document.getElementById(`comment-${comment.id}`)?.scrollIntoView({ block: 'nearest' });
      });
  }

  ngOnDestroy(): void {
    this.facade.dispatch(ActivityFeedPostPageActions.leavePage());
  }

  /**
   * Without an argument it enters the page again with the ids that the route has now.
   */
  protected load(ids = currentValue(this.ids$)): void {
    this.facade.dispatch(ActivityFeedPostPageActions.enterPage(ids));
  }

  protected drawMoreComments(): void {
    // The count goes 8, 16, 24 and has no upper limit here, so it can exceed the number of
    // comments: with 10 of them, the first step leads to 16.
    this.drawnComments.update((count) => count + STEP);
  }

  /**
   * The prompt gets no path, unlike in the list, where the reader isn't at the post yet.
   */
  protected toggleLike(post: FeedPost): void {
    if (this.person()) this.facade.dispatch(ActivityFeedActions.togglePostLike({ post }));
    else this.loginPrompt.showPrompt('ACTIVITY_FEED_LOGIN_PROMPT_POST_LIKE');
  }

  protected toggleCommentLike(comment: FeedPostComment): void {
    if (this.person()) this.facade.dispatch(ActivityFeedPostPageActions.toggleCommentLike({ comment }));
    else this.loginPrompt.showPrompt('ACTIVITY_FEED_LOGIN_PROMPT_COMMENT_LIKE');
  }

  protected openMenu(post: FeedPost, event: Event): void {
    this.facade.dispatch(ActivityFeedActions.openActionMenu({ post, event }));
  }

  protected openCommentMenu(click: CommentClick): void {
    this.facade.dispatch(ActivityFeedPostPageActions.commentClick(click));
  }

  protected showImage(imageUrl: string): void {
    this.facade.dispatch(ActivityFeedPostPageActions.clickImage({ imageUrl }));
  }

  /** Without a comment, the post itself. */
  protected answer(comment?: FeedPostComment): void {
    // Whoever isn't logged in gets only the prompt: nothing is dispatched and the focus stays
    // where it is.
    if (!this.person()) return this.loginPrompt.showPrompt('ACTIVITY_FEED_LOGIN_PROMPT_COMMENT_REPLY');
    this.facade.dispatch(ActivityFeedPostPageActions.replyCommentClick({ comment }));
    // The field says what it is for once it has the focus.
    this.changes.detectChanges();
    this.commentBar()?.focus();
  }

  /** Of the comment bar's draft. */
  protected subject(post: FeedPost): string {
    // A reply is filed under the comment's id, a comment under the post's. The bar uses this key
    // for its draft and for the question whether it is being sent, so switching between answers
    // switches both.
    const comment = this.replyingToComment();
    return comment ? WriteKey.reply(comment.id) : WriteKey.comment(post.id);
  }

  protected send({ id: postId }: FeedPost): void {
    // Undefined when the post itself is answered, which selects the plain comment. A reply carries
    // both ids.
    const commentId = this.replyingToComment()?.id;
    this.facade.dispatch(
      commentId
        ? ActivityFeedPostPageActions.submitCommentReply({ commentId, postId })
        : ActivityFeedActions.submitComment({ postId }),
    );
  }
}
