/*
 * Defines the messages by which the feed's pages, modals, effects and reducers talk to each other.
 * Page and modal groups tell what a reader did or what realtime reported, and the Api group tells
 * how a request ended. The effects turn the former into requests and the reducers keep the
 * outcome. createActionGroup derives each creator from its event name, so 'Enter Page' becomes
 * enterPage, and renaming an event renames its creator everywhere.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { ListSide } from '@ui/lists/list.models';
import {
  ActivityFeedModuleData,
  FeedPost,
  FeedPostComment,
  FeedPostFields,
  FeedPostsPage,
  ReportReason,
} from '../activity-feed.models';

/**
 * Keeps the whole HTTP error, since the post page reads its status: 404 marks the post as gone,
 * while another status only ends the loading.
 */
interface Failure {
  error: HttpErrorResponse;
}

/**
 * Joined with a postId or a commentId below, so that one helper can apply likes to posts and
 * comments alike.
 */
export interface Like {
  userId: number;
  /**
   * The state after the write, not a request to toggle, so applying it twice gives the same likes.
   */
  liked: boolean;
}

/**
 * Merged into the payload of 'Start New Post'. With all fields optional, a plain start needs just
 * the moduleId.
 */
export interface NewPostOptions {
  /** A translation key. */
  initialText?: string;
  addImage?: boolean;
  addVideo?: boolean;
}

export const ActivityFeedListActions = createActionGroup({
  source: 'Activity Feed List',
  events: {
    /** Who comes back begins at the page where they were. */
    'Enter Page': props<{ moduleId: number; page: number }>(),
    'Leave Page': emptyProps(),
    'Click Post': props<{ moduleId: number; postId: number; toComment?: boolean }>(),
    'Start New Post': props<{ moduleId: number } & NewPostOptions>(),
    'Click Login To Post': emptyProps(),
    'Scroll To': props<{ position: ListSide }>(),
    'Realtime Post Creation': props<{ postId: number }>(),
    'View New Posts': emptyProps(),
  },
});

/** What can happen to a post on either page. */
export const ActivityFeedActions = createActionGroup({
  source: 'Activity Feed',
  events: {
    'Toggle Post Like': props<{ post: FeedPost }>(),
    'Open Action Menu': props<{ post: FeedPost; event: Event }>(),
    'Open Report Post Menu': props<{ postId: number }>(),
    'Open Edit Post Modal': props<{ post: FeedPost }>(),
    'Delete Post': props<{ postId: number }>(),
    'Hide Author Posts': props<{ authorId: number }>(),
    'Report Post Action': props<{ postId: number; action: ReportReason }>(),
    'Submit Comment': props<{ postId: number }>(),
    'Realtime Post Update': props<{ postId: number; likes: number[]; text: string }>(),
  },
});

/**
 * Shares 'Enter Page' and 'Leave Page' with the list's group. The source is part of the action
 * type, so the two pairs stay distinct and a reducer must name both to react to both.
 */
export const ActivityFeedPostPageActions = createActionGroup({
  source: 'Activity Feed Post Page',
  events: {
    'Enter Page': props<{ moduleId: number; postId: number }>(),
    'Leave Page': emptyProps(),
    'Toggle Comment Like': props<{ comment: FeedPostComment }>(),
    'Comment Click': props<{ comment: FeedPostComment; event: Event }>(),
    /** Without a comment, the next text is about the post. */
    'Reply Comment Click': props<{ comment?: FeedPostComment }>(),
    'Submit Comment Reply': props<{ commentId: number; postId: number }>(),
    'Click Image': props<{ imageUrl: string }>(),
    'Delete Comment': props<{ comment: FeedPostComment }>(),
    'Realtime Comment Update': props<{ commentId: number; likes: number[] }>(),
    'Realtime New Comment': emptyProps(),
  },
});

/**
 * The payload holds a callback, so this action can't be serialised, and NgRx's strict check for
 * serialisable actions would reject it.
 */
export const ActivityFeedPostModalActions = createActionGroup({
  source: 'Activity Feed Post Modal',
  events: {
    Submit: props<{ moduleId: number; onSent: () => void } & FeedPostFields>(),
    'Remove Photo': emptyProps(),
  },
});

export const ActivityFeedEditPostModalActions = createActionGroup({
  source: 'Activity Feed Edit Post Modal',
  events: { Submit: props<{ moduleId: number; postId: number; text: string; onSent: () => void }>() },
});

/**
 * Edits, likes and comments carry ids instead of changed posts, because the list and the post page
 * may each hold their own copy. Each reducer finds its copy by the id; for a comment without a
 * postId, changePost looks through the post's comments.
 */
export const ActivityFeedApiActions = createActionGroup({
  source: 'Activity Feed Api',
  events: {
    'Get Activity Feed Page Data Success': props<{ module: ActivityFeedModuleData; page: FeedPostsPage }>(),
    'Get Activity Feed Page Data Failure': props<Failure>(),
    'Fetch Pagination Success': props<{ position: ListSide; page: FeedPostsPage }>(),
    'Refill Page Success': props<{ page: FeedPostsPage }>(),
    'Fetch Pagination Failure': props<Failure>(),
    'Fetch Post Page Success': props<{ post: FeedPost; module: ActivityFeedModuleData }>(),
    'Fetch Post Page Failure': props<Failure>(),
    'Submit Post Success': emptyProps(),
    'Edit Post Success': props<{ postId: number; text: string }>(),
    'Post Toggle Like Success': props<{ postId: number } & Like>(),
    'Comment Toggle Like Success': props<{ commentId: number } & Like>(),
    /** Of comments and of replies. */
    'Submit Comment Success': props<{ postId: number; comment: FeedPostComment }>(),
    'Delete Post Success': props<{ postId: number }>(),
    'Delete Comment Success': props<{ commentId: number }>(),
    'Report Post Success': emptyProps(),
    'Hide Author Posts Success': props<{ authorId: number }>(),
    /** No failed write changes what is shown, so they are all told alike. */
    'Write Failure': props<Failure>(),
    'Upload Image Failure': props<{ error: unknown }>(),
    'Upload Video Cancelled': emptyProps(),
    'Upload Video Success': props<{ videoId: number }>(),
    'Upload Video Failure': props<{ error: unknown }>(),
  },
});
