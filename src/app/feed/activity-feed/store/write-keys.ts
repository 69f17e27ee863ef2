/** By these the effects run the feed's writes, and the pages know which are on their way. */
export const WriteKey = {
  newPost: 'feed-new-post',
  hideAuthor: 'feed-hide-author',
  editPost: (postId: number) => `feed-edit-post-${postId}`,
  deletePost: (postId: number) => `feed-delete-post-${postId}`,
  likePost: (postId: number) => `feed-like-post-${postId}`,
  comment: (postId: number) => `feed-comment-${postId}`,
  reply: (commentId: number) => `feed-reply-${commentId}`,
  likeComment: (commentId: number) => `feed-like-comment-${commentId}`,
  deleteComment: (commentId: number) => `feed-delete-comment-${commentId}`,
} as const;
