import { EnumValue } from '@core/api-model/enum';
import { ModerationEnum } from '@core/api-model/feed.enums';
import { Contact } from '@people/people.models';
import { PageResult } from '@ui/lists/list.models';
import { NumberedPage } from '@ui/lists/page-window';

/** What posts and comments have in common. */
export interface FeedContribution {
  id: number;
  author: Contact;
  created: string;
  /** HTML, with an `ov-tag` for each mention. */
  text: string;
  /** The ids of the people who like it. */
  likes: number[];
  moderation: ModerationEnum;
}

export interface FeedPost extends FeedContribution {
  photo: string | null;
  video: number | null;
  /** Comments and their replies in one list. */
  comments?: FeedPostComment[];
}

export interface FeedPostComment extends FeedContribution {
  parent_comment: number | null;
}

export type FeedPostsPage = PageResult<FeedPost> & NumberedPage<FeedPost>;

export interface FeedPostFields {
  text: string;
  photo?: string;
  video?: number;
}

export interface FeedPostMessage extends Pick<FeedPost, 'id' | 'likes' | 'text'> {
  author_inlined?: { id: number };
}

export interface FeedCommentMessage extends Pick<FeedPostComment, 'id' | 'likes'> {
  feed_post: number;
}

export interface ActivityFeedModuleData {
  moderated: boolean;
  comments_moderated: boolean;
}

export const ReportReason = {
  SexuallyInappropriate: 'SEXUALLY_INAPPROPRIATE',
  Fake: 'FAKE_NEWS',
  Violent: 'VIOLENT',
  Misleading: 'MISLEADING',
  Spam: 'SPAM',
  NotSure: 'NOT_SURE',
} as const;
export type ReportReason = EnumValue<typeof ReportReason>;

export const ActivityFeedView = { ListPage: 'list-page', PostPage: 'post-page' } as const;
export type ActivityFeedView = EnumValue<typeof ActivityFeedView>;

export const POSTS_PER_PAGE = 15;
/** Of a post's HTML, before mentions are marked in it. */
export const MAX_POST_LENGTH = 2000;
