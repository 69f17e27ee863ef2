/*
 * Shows the feed of one module as a list that can grow at both ends, and hands what the reader
 * does to the store. The route's module id drives it: each new id dispatches enterPage with the
 * page to begin at, the posts come back through the facade, and fewAtATime lets them into the
 * drawn list frame by frame. So there are two lists, the posts held and the posts drawn, and the
 * rows above and the loading state come from comparing them. Of the handlers here, only the one
 * for likes asks first whether somebody is logged in.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { DeparturesService } from '@core/routing/departures.service';
import { injectRouteId } from '@core/routing/route-id';
import { ModuleTypePath, RouteParam, RoutePath } from '@core/routing/route-paths';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { ListSide } from '@ui/lists/list.models';
import { getPageNumbers } from '@ui/lists/page-window';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { FeedPost, POSTS_PER_PAGE } from '../activity-feed.models';
import { ActivityFeedNewCommentComponent } from '../new-comment/activity-feed-new-comment.component';
import { ActivityFeedPostComponent } from '../post/activity-feed-post.component';
import { ActivityFeedFacadeService } from '../store/activity-feed-facade.service';
import { ActivityFeedActions, ActivityFeedListActions, NewPostOptions } from '../store/activity-feed.actions';
import { WriteKey } from '../store/write-keys';
import { ActivityFeedSubmitPostComponent } from '../submit-post/activity-feed-submit-post.component';
import { ActivityFeedNewPostsBannerComponent } from './activity-feed-new-posts-banner.component';
import { fewAtATime } from './few-at-a-time';

@Component({
  selector: 'ov-activity-feed-list-page',
  imports: [
    ActivityFeedNewCommentComponent,
    ActivityFeedNewPostsBannerComponent,
    ActivityFeedPostComponent,
    ActivityFeedSubmitPostComponent,
    InfiniteScrollDirective,
    IonButton,
    IonSpinner,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-feed-list-page.component.html',
  styleUrl: './activity-feed-list-page.component.scss',
})
export class ActivityFeedListPageComponent implements OnDestroy {
  /**
   * Fields are initialised in order, and the signals below read the departures and the facade at
   * once, so these have to stay above them.
   */
  private readonly departures = inject(DeparturesService);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);
  protected readonly writes = inject(RunningWritesService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * The handlers need the id as a plain value, the constructor needs each change of it. With
   * requireSync, toSignal throws if the stream has no value at once.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  /**
   * A template reaches only members of its class, hence the copy of the import.
   */
  protected readonly WriteKey = WriteKey;
  /**
   * Both this and the person are undefined until their streams emit, so readers have to allow for
   * that.
   */
  protected readonly settings = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly list = toSignal(this.facade.getList(), { requireSync: true });
  private readonly heldPosts = toSignal(this.facade.getListPosts(), { requireSync: true });
  /**
   * The drawn part of the held posts. The first batch reaches down to the row that somebody comes
   * back to: if a page had 10 posts and 23 rows were above, 23 % 10 + 1 = 4 posts would be drawn
   * at once and the others one per frame. The operator passes its first batch on synchronously,
   * which requireSync relies on.
   */
  protected readonly posts = toSignal(
    this.facade.getListPosts().pipe(fewAtATime((this.departures.countRowsAbove() % POSTS_PER_PAGE) + 1)),
    { requireSync: true },
  );
  /**
   * How many rows of the whole feed come before the first drawn one. If the loaded pages began
   * with number 2, a page had 10 posts and the first drawn post were the fourth held one, that is
   * 2 * 10 + 3 = 23. In an empty list indexOf gives -1, which Math.max turns into 0.
   */
  protected readonly rowsAbove = computed(() => {
    const pagesAbove = getPageNumbers(this.list().pages).at(0) ?? 0;
    // Some posts of the first page may not be drawn yet.
    return pagesAbove * POSTS_PER_PAGE + Math.max(0, this.heldPosts().indexOf(this.posts()[0]));
  });
  /**
   * Held posts that are still waiting for their frame count as loading too, so the list doesn't
   * seem complete before they are drawn.
   */
  protected readonly isLoadingMore = computed(
    () => !!this.list().loadingSide || this.posts().length < this.heldPosts().length,
  );
  protected readonly hasMoreAbove = toSignal(this.facade.getListShowTopSpinner());
  protected readonly hasReachedEnd = toSignal(this.facade.getListScrollBottomDisabled());

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe((moduleId) => {
      // The counterpart of the remainder in `posts`: 23 rows above at 10 a page give page 2, and
      // the remaining 3 decide how many of its posts are drawn first.
      const page = Math.floor(this.departures.countRowsAbove() / POSTS_PER_PAGE);
      this.facade.dispatch(ActivityFeedListActions.enterPage({ moduleId, page }));
    });
  }

  ngOnDestroy(): void {
    this.facade.dispatch(ActivityFeedListActions.leavePage());
  }

  protected showNewest(): void {
    this.facade.dispatch(ActivityFeedListActions.viewNewPosts());
  }

  protected loadMore(position: ListSide): void {
    this.facade.dispatch(ActivityFeedListActions.scrollTo({ position }));
  }

  protected logIn(): void {
    this.facade.dispatch(ActivityFeedListActions.clickLoginToPost());
  }

  protected startPost(options?: NewPostOptions): void {
    this.facade.dispatch(ActivityFeedListActions.startNewPost({ moduleId: this.moduleId(), ...options }));
  }

  protected open({ id }: FeedPost, toComment = false): void {
    this.facade.dispatch(
      ActivityFeedListActions.clickPost({ moduleId: this.moduleId(), postId: id, toComment }),
    );
  }

  /**
   * Without a person nothing is dispatched. The prompt gets the path of the post itself, as the
   * reader is only at the list.
   */
  protected toggleLike(post: FeedPost): void {
    if (this.person()) return this.facade.dispatch(ActivityFeedActions.togglePostLike({ post }));
    const path = [this.settings()?.url_name, RoutePath.module, this.moduleId(), ModuleTypePath.feed, post.id];
    this.loginPrompt.showPrompt('ACTIVITY_FEED_LOGIN_PROMPT_POST_LIKE', `/${path.join('/')}`);
  }

  protected openMenu(post: FeedPost, event: Event): void {
    this.facade.dispatch(ActivityFeedActions.openActionMenu({ post, event }));
  }

  /**
   * The action carries no text, only the id of the post that is answered.
   */
  protected comment({ id }: FeedPost): void {
    this.facade.dispatch(ActivityFeedActions.submitComment({ postId: id }));
  }
}
