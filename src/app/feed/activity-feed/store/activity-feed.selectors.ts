/*
 * Derives what the feed's pages show from the feature state. The selectors are memoised and build
 * on each other, so a result is worked out anew only when its input has changed.
 */
import { createSelector } from '@ngrx/store';
import { getAdjoiningNumber, getRows } from '@ui/lists/page-window';
import { activityFeedFeature } from './activity-feed.reducer';

const { selectListState, selectPostPageState, selectView } = activityFeedFeature;

/**
 * Taken out on its own so that a change elsewhere in the list state, such as a scroll, doesn't
 * rebuild the rows.
 */
const selectListPages = createSelector(selectListState, ({ pages }) => pages);
const selectListPosts = createSelector(selectListPages, getRows);

export const ActivityFeedSelectors = {
  view: selectView,

  list: selectListState,
  listPosts: selectListPosts,
  /** Whether the list has moved away from its first page. */
  listShowTopSpinner: createSelector(
    selectListPages,
    (pages) => getAdjoiningNumber('top', pages) !== undefined,
  ),
  listScrollBottomDisabled: createSelector(
    selectListPages,
    (pages) => getAdjoiningNumber('bottom', pages) === undefined,
  ),

  postPage: selectPostPageState,
  postPageReplyingToComment: createSelector(selectPostPageState, ({ post, replyingToCommentId }) =>
    post?.comments?.find(({ id }) => id === replyingToCommentId),
  ),
};
