import { createSelector } from '@ngrx/store';
import { activityFeedFeature } from './activity-feed.reducer';
import { getPageNumbers } from './list.reducer';

const { selectListState, selectNewPostState, selectPostPageState, selectView } = activityFeedFeature;

export const ActivityFeedSelectors = {
  view: selectView,

  list: selectListState,
  /** Whether the list has moved away from its first page. */
  listShowTopSpinner: createSelector(selectListState, (list) => getPageNumbers(list)[0] > 0),
  listScrollBottomDisabled: createSelector(
    selectListState,
    ({ pages }) => Object.values(pages).at(-1)?.isLast ?? true,
  ),

  postPage: selectPostPageState,
  postPageReplyingToComment: createSelector(selectPostPageState, ({ post, replyingToCommentId }) =>
    post?.comments?.find(({ id }) => id === replyingToCommentId),
  ),

  newPost: selectNewPostState,
};
