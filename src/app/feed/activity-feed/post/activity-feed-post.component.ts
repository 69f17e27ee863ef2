/*
 * Turns one post and a few inputs into what the template draws, both for a row in the list and for
 * the post's own page. The state here is derived through computed signals, so a new post object or
 * a different isPostPage refreshes it without any call. What the user does leaves through the
 * outputs, and the parent decides what follows from it. Comments take the longest path: the flat
 * array of the post is split by parent_comment into threads, and these are cut to the room that
 * the page allows.
 */
import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ModerationEnum } from '@core/api-model/feed.enums';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { PersonPopoverDirective } from '@people/person/person-popover/person-popover.directive';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateRelativePipe } from '@ui/pipes/date-relative.pipe';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { VideoComponent } from '@video/embedded-video/video.component';
import { ActivityFeedModuleData, FeedPost, FeedPostComment } from '../activity-feed.models';
import { ActivityFeedCommentComponent, CommentClick } from '../comment/activity-feed-comment.component';
import { getGist } from '../gist';
import { WriteKey } from '../store/write-keys';

/**
 * Counts top-level comments in the list only. The post's page goes by drawnComments instead.
 */
const COMMENT_LIMIT = 2;

/**
 * One top-level comment with the replies to draw. On the post's page replyCount is the number of
 * replies there are, which can exceed replies.length when the room runs out.
 */
interface Thread {
  comment: FeedPostComment;
  replies: FeedPostComment[];
  replyCount: number;
}

/** In the list it leads to the post's page and shows the first comments only. Its content stands below them. */
@Component({
  selector: 'ov-activity-feed-post',
  imports: [
    ActivityFeedCommentComponent,
    CompileHtmlDirective,
    DateRelativePipe,
    IconComponent,
    ImageDimensionsPipe,
    NgTemplateOutlet,
    OneStopDirective,
    PersonIconComponent,
    PersonNameComponent,
    PersonPopoverDirective,
    TranslatePipe,
    VideoComponent,
  ],
  templateUrl: './activity-feed-post.component.html',
  styleUrl: './activity-feed-post.component.scss',
  host: { role: 'article' },
})
export class ActivityFeedPostComponent {
  private readonly writes = inject(RunningWritesService);

  readonly post = input.required<FeedPost>();
  readonly module = input<ActivityFeedModuleData>();
  readonly loggedInUser = input<AuthenticatedPerson>();
  /**
   * The bare attribute counts as true, the text "false" as false.
   */
  readonly isPostPage = input(false, { transform: booleanAttribute });
  /** How many comments and replies the post's page draws. */
  readonly drawnComments = input(Infinity);
  readonly replyingToComment = input<FeedPostComment>();

  readonly postClick = output();
  readonly likeToggle = output();
  readonly commentOnPostClick = output();
  readonly moreClick = output<Event>();
  readonly photoClick = output<string>();
  readonly commentClick = output<CommentClick>();
  readonly commentLikeToggle = output<FeedPostComment>();
  readonly commentReplyClick = output<FeedPostComment>();

  readonly gist = computed(() => getGist(this.post()));
  /**
   * Without the module's data the post does not count as pending, whatever its own moderation
   * says.
   */
  protected readonly isPending = computed(
    () => !!this.module()?.moderated && this.post().moderation === ModerationEnum.Pending,
  );
  /**
   * With nobody logged in the id is undefined and matches none of the likes.
   */
  protected readonly isLiked = computed(() => this.post().likes.some((id) => id === this.loggedInUser()?.id));
  protected readonly isLiking = computed(() => this.writes.isRunning(WriteKey.likePost(this.post().id)));
  protected readonly comments = computed(() => this.post().comments ?? []);
  protected readonly topLevelComments = computed(() =>
    this.comments().filter(({ parent_comment }) => !parent_comment),
  );
  /**
   * Each comment takes one place and each of its replies another. With drawnComments at 4, a first
   * comment with 2 replies leaves room for 1, so a second one with 3 replies is drawn without them
   * but with replyCount 3. The room is then -3 and a third comment is left out.
   */
  protected readonly threads = computed((): Thread[] => {
    const comments = this.topLevelComments();
    if (!this.isPostPage()) {
      return comments.slice(0, COMMENT_LIMIT).map((comment) => ({ comment, replies: [], replyCount: 0 }));
    }
    const threads: Thread[] = [];
    let room = this.drawnComments();
    for (const comment of comments) {
      if (room <= 0) break;
      const replies = this.comments().filter(({ parent_comment }) => parent_comment === comment.id);
      // The check above keeps the room at 1 or more, so the end of the slice is not negative,
      // which would count from the back. With Infinity it takes all replies.
      threads.push({ comment, replies: replies.slice(0, room - 1), replyCount: replies.length });
      // Subtracts the replies left out as well: once a thread has been cut, the room is used up
      // and the loop ends.
      room -= 1 + replies.length;
    }
    return threads;
  });
}
