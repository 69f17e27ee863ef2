/*
 * Builds the feed's action menus and opens its dialogs. A menu entry does no work itself but
 * dispatches an action, and leaves the rest to whatever handles that action in the store. The
 * dialog methods return the dialog's observable, so the caller has to subscribe to learn the
 * outcome.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { DELETED_PERSON_ID } from '@chat/deleted-person';
import { DialogService } from '@core/dialogs/dialog.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { PopoverMenuService } from '@ui/frame/popover-menu/popover-menu.service';
import { FeedPost, FeedPostComment, ReportReason } from './activity-feed.models';
import { ActivityFeedEditPostModalComponent } from './edit-post-modal/activity-feed-edit-post-modal.component';
import { ActivityFeedPostModalComponent } from './post-modal/activity-feed-post-modal.component';
import { ActivityFeedReportMenuComponent } from './report-menu/activity-feed-report-menu.component';
import { ActivityFeedFacadeService } from './store/activity-feed-facade.service';
import {
  ActivityFeedActions,
  ActivityFeedPostPageActions,
  NewPostOptions,
} from './store/activity-feed.actions';

/** Opens the feed's menus and dialogs. */
@Injectable()
export class ActivityFeedService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly facade = inject(ActivityFeedFacadeService);
  private readonly menus = inject(PopoverMenuService);
  private readonly tagging = inject(TaggingService);
  private readonly translate = inject(TranslateService);

  openPostActionMenu(event: Event, post: FeedPost, isAuthor: boolean, isSignedIn: boolean): Promise<void> {
    // The author gets edit and delete, everybody else gets report. Hiding an author also takes a
    // login, because the muted ids are kept in the person's profile, and an author whose account
    // still exists. Somebody signed out therefore sees only report on another person's post.
    const items = [
      {
        label: 'ACTIVITY_FEED_ACTION_MENU_EDIT_TITLE',
        hidden: !isAuthor,
        action: () => this.facade.dispatch(ActivityFeedActions.openEditPostModal({ post })),
      },
      {
        label: 'ACTIVITY_FEED_ACTION_MENU_DELETE_TITLE',
        hidden: !isAuthor,
        action: () => this.facade.dispatch(ActivityFeedActions.deletePost({ postId: post.id })),
      },
      {
        label: 'ACTIVITY_FEED_ACTION_MENU_REPORT_TITLE',
        hidden: isAuthor,
        // This reports nothing yet. It asks for the menu in which a reason is chosen.
        action: () => this.facade.dispatch(ActivityFeedActions.openReportPostMenu({ postId: post.id })),
      },
      {
        label: 'ACTIVITY_FEED_ACTION_MENU_HIDE_TITLE',
        hidden: isAuthor || !isSignedIn || post.author.id === DELETED_PERSON_ID,
        action: () => this.facade.dispatch(ActivityFeedActions.hideAuthorPosts({ authorId: post.author.id })),
      },
    ];
    return this.menus.openMenu({ event, items });
  }

  openCommentActionMenu(event: Event, comment: FeedPostComment): Promise<void> {
    // Deletion is offered for whatever comment is passed in, so the caller decides who gets this
    // menu. The action carries the whole comment, not just its id.
    const action = () => this.facade.dispatch(ActivityFeedPostPageActions.deleteComment({ comment }));
    return this.menus.openMenu({
      event,
      items: [{ label: 'ACTIVITY_FEED_COMMENT_ACTION_MENU_DELETE_TITLE', action }],
    });
  }

  /**
   * The initialText option is a translation key, not the text itself. Without one the editor
   * starts empty.
   */
  showNewPostModal(
    moduleId: number,
    { initialText, addImage, addVideo }: NewPostOptions,
  ): Observable<unknown> {
    // The app name is read once on opening, so the dialog keeps it for as long as it is open. The
    // label is likewise translated at that moment and does not follow a later change of language.
    return this.dialogs.openDialog({
      component: ActivityFeedPostModalComponent,
      htmlAttributes: { 'aria-label': this.translate.instant('ACTIVITY_FEED_POST_MODAL_TITLE') },
      componentProps: {
        appUrl: currentValue(this.appCore.getAppName()),
        moduleId,
        initialText: initialText ? this.translate.instant(initialText) : '',
        uploadImageOnLoad: !!addImage,
        uploadVideoOnLoad: !!addVideo,
      },
    });
  }

  showEditPostModal(moduleId: number, post: FeedPost): Observable<unknown> {
    // The stored text is HTML in which mentions are ov-tag elements. The mentioned people are
    // extracted from it here, because the edit dialog requires them as a separate list.
    return this.dialogs.openDialog({
      component: ActivityFeedEditPostModalComponent,
      htmlAttributes: { 'aria-label': this.translate.instant('ACTIVITY_FEED_EDIT_POST_MODAL_TITLE') },
      componentProps: { moduleId, post, tags: this.tagging.transformHtmlToData(post.text) },
    });
  }

  /**
   * The result may be undefined, so the caller must be ready for a menu that ends without a reason
   * and report nothing then.
   */
  openReportMenu(): Observable<ReportReason | undefined> {
    return this.dialogs.openDialog<ReportReason>({
      component: ActivityFeedReportMenuComponent,
      cssClass: 'custom-bottom-sheet',
    });
  }
}
