/*
 * Holds what the page of a single post shows, from loading to the post with its module, or a
 * failure. Each action runs through the page's own reducer first, and the resulting post then goes
 * through changePost. Entering and leaving both reset the state, so the old page must leave before
 * the next one enters.
 */
import { Action, createReducer, on } from '@ngrx/store';
import { ActivityFeedModuleData, FeedPost } from '../activity-feed.models';
import { ActivityFeedApiActions, ActivityFeedPostPageActions } from './activity-feed.actions';
import { changePost } from './post-changes';

export interface ActivityFeedPostPageState {
  initialising: boolean;
  /** The platform knows no such post. */
  isGone?: boolean;
  post?: FeedPost;
  module?: ActivityFeedModuleData;
  /** By its id, so that the answering ends with the comment. */
  replyingToCommentId?: number;
}

type State = ActivityFeedPostPageState;

const initialState: State = { initialising: true };

const reducePostPage = createReducer(
  initialState,
  on(ActivityFeedPostPageActions.enterPage, ActivityFeedPostPageActions.leavePage, (): State => initialState),
  on(ActivityFeedApiActions.fetchPostPageSuccess, (state, { post, module }): State => ({
    ...state,
    initialising: false,
    post,
    module,
  })),
  on(ActivityFeedApiActions.fetchPostPageFailure, (state, { error }): State => ({
    ...state,
    initialising: false,
    isGone: error.status === 404,
  })),
  on(ActivityFeedPostPageActions.replyCommentClick, (state, { comment }): State => ({
    ...state,
    replyingToCommentId: comment?.id,
  })),
);

export function postPageReducer(current: State | undefined, action: Action): State {
  const state = reducePostPage(current, action);
  const post = state.post && changePost(state.post, action);
  // Without a post both sides are undefined, and changePost returns the same object for an action
  // about another post. Keeping the state object then spares the selectors a recomputation.
  return post === state.post ? state : { ...state, post };
}
