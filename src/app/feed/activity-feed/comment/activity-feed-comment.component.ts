/*
 * Works out what to show for one comment from the comment itself, the person signed in and the
 * writes under way. It changes no data: clicks, likes and replies leave through the outputs, and
 * new values come back through the inputs. The progress flags come from RunningWritesService, by
 * keys that contain the comment's id, so a write to one comment does not make another look busy.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { ModerationEnum } from '@core/api-model/feed.enums';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateRelativePipe } from '@ui/pipes/date-relative.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { FeedPostComment } from '../activity-feed.models';
import { getGist } from '../gist';
import { WriteKey } from '../store/write-keys';

/**
 * The DOM event travels with the comment because openCommentActionMenu in ActivityFeedService
 * needs both.
 */
export interface CommentClick {
  comment: FeedPostComment;
  event: Event;
}

@Component({
  selector: 'ov-activity-feed-comment',
  imports: [
    CompileHtmlDirective,
    DateRelativePipe,
    IconComponent,
    IonSpinner,
    PersonIconComponent,
    PersonNameComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-feed-comment.component.html',
  styleUrl: './activity-feed-comment.component.scss',
})
export class ActivityFeedCommentComponent {
  private readonly writes = inject(RunningWritesService);

  readonly comment = input.required<FeedPostComment>();
  readonly replies = input<FeedPostComment[]>([]);
  /** Of all replies, drawn or not. */
  readonly replyCount = input(0);
  readonly loggedInUser = input<AuthenticatedPerson>();
  /** Whether the feed's comments pass a moderator. */
  readonly moderated = input(false);
  readonly showLikeCount = input(false);
  readonly showReplyButton = input(false);
  readonly beingRepliedTo = input(false);

  readonly commentClick = output<CommentClick>();
  readonly commentLikeToggle = output<FeedPostComment>();
  readonly commentReplyClick = output<FeedPostComment>();

  /**
   * A template reaches only members of its class, so the imported function is exposed here.
   */
  protected readonly getFullName = getFullName;
  /**
   * A pending comment is marked only in a feed whose comments are moderated. Elsewhere its
   * moderation state is ignored.
   */
  protected readonly isPending = computed(
    () => this.moderated() && this.comment().moderation === ModerationEnum.Pending,
  );
  /**
   * With likes [3, 8] this is true for person 8. For somebody signed out the id is undefined,
   * which matches no entry.
   */
  protected readonly isLiked = computed(() =>
    this.comment().likes.some((id) => id === this.loggedInUser()?.id),
  );
  protected readonly isLiking = computed(() =>
    this.writes.isRunning(WriteKey.likeComment(this.comment().id)),
  );
  /**
   * The key belongs to the comment being answered, not to the new reply, which has no id yet.
   */
  protected readonly isReplying = computed(() => this.writes.isRunning(WriteKey.reply(this.comment().id)));
  protected readonly gist = computed(() => getGist(this.comment()));
  /**
   * False for somebody signed out, since undefined equals no author's id.
   */
  protected readonly isOwn = computed(() => this.comment().author.id === this.loggedInUser()?.id);
}
