import { createReducer, on } from '@ngrx/store';
import { FeedContribution, FeedPost, FeedPostComment } from '../activity-feed.models';
import {
  ActivityFeedActions,
  ActivityFeedApiActions,
  ActivityFeedPostPageActions,
  Like,
} from './activity-feed.actions';

/**
 * What an action makes of a post, on whichever page holds it: an answer may come after the other page was opened.
 * A post that the action isn't about stays the same object.
 */
export const changePost = createReducer(
  {} as FeedPost,
  on(ActivityFeedActions.realtimePostUpdate, (post, { postId, likes, text }) =>
    post.id === postId ? { ...post, likes, text } : post,
  ),
  on(ActivityFeedApiActions.editPostSuccess, (post, { postId, text }) =>
    post.id === postId ? { ...post, text } : post,
  ),
  on(ActivityFeedApiActions.postToggleLikeSuccess, (post, like) =>
    post.id === like.postId ? withLike(post, like) : post,
  ),
  // The reload after its realtime message may have brought the comment already.
  on(ActivityFeedApiActions.submitCommentSuccess, (post, { postId, comment }) =>
    post.id === postId && !hasComment(post, comment.id)
      ? { ...post, comments: [comment, ...(post.comments ?? [])] }
      : post,
  ),
  on(ActivityFeedApiActions.deleteCommentSuccess, (post, { commentId }) =>
    hasComment(post, commentId)
      ? {
          ...post,
          comments: post.comments?.filter(
            ({ id, parent_comment }) => id !== commentId && parent_comment !== commentId,
          ),
        }
      : post,
  ),
  on(ActivityFeedApiActions.commentToggleLikeSuccess, (post, like) =>
    updateComment(post, like.commentId, (comment) => withLike(comment, like)),
  ),
  on(ActivityFeedPostPageActions.realtimeCommentUpdate, (post, { commentId, likes }) =>
    updateComment(post, commentId, (comment) => ({ ...comment, likes })),
  ),
);

/** Gives the same whether or not a realtime message has told of the like already. */
function withLike<T extends FeedContribution>(record: T, { userId, liked }: Like): T {
  const others = record.likes.filter((id) => id !== userId);
  return { ...record, likes: liked ? [...others, userId] : others };
}

function hasComment({ comments }: FeedPost, commentId: number): boolean {
  return !!comments?.some(({ id }) => id === commentId);
}

function updateComment(
  post: FeedPost,
  id: number,
  change: (comment: FeedPostComment) => FeedPostComment,
): FeedPost {
  if (!hasComment(post, id)) return post;
  return {
    ...post,
    comments: post.comments?.map((comment) => (comment.id === id ? change(comment) : comment)),
  };
}
