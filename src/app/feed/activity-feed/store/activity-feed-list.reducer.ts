import { Action, createReducer, on } from '@ngrx/store';
import {
  EMPTY_WINDOW,
  getRows,
  onFetchPageFailure,
  onFetchPageSuccess,
  onScrollTo,
  WindowedList,
} from '@ui/lists/page-window';
import { ActivityFeedModuleData, FeedPost, FeedPostsPage } from '../activity-feed.models';
import { ActivityFeedApiActions, ActivityFeedListActions } from './activity-feed.actions';
import { changePost } from './post-changes';

export interface ActivityFeedListState extends WindowedList<FeedPostsPage> {
  initialising: boolean;
  hasFailed: boolean;
  module?: ActivityFeedModuleData;
  /** When the newest post of the first page was written. Only later ones are announced, and none before it is read. */
  newest: number;
  /** The ids of what others have posted since. */
  newPosts: number[];
}

const initialState: ActivityFeedListState = {
  initialising: true,
  hasFailed: false,
  ...EMPTY_WINDOW,
  newest: Infinity,
  newPosts: [],
};

type State = ActivityFeedListState;

const reduceList = createReducer(
  initialState,
  on(
    ActivityFeedListActions.enterPage,
    ActivityFeedListActions.leavePage,
    ActivityFeedListActions.viewNewPosts,
    (): State => initialState,
  ),
  on(
    ActivityFeedApiActions.submitPostSuccess,
    ActivityFeedApiActions.deletePostSuccess,
    ActivityFeedApiActions.hideAuthorPostsSuccess,
    ({ module, newPosts }): State => ({ ...initialState, module, newPosts }),
  ),
  on(ActivityFeedApiActions.getActivityFeedPageDataSuccess, (state, { module, page }): State => ({
    ...state,
    pages: { 0: page },
    initialising: false,
    newest: Math.max(...page.results.map(getTime)),
    module,
  })),
  on(ActivityFeedApiActions.getActivityFeedPageDataFailure, (state): State => ({
    ...state,
    initialising: false,
    hasFailed: true,
  })),
  on(ActivityFeedListActions.scrollTo, (state, { position }) => onScrollTo(position, state)),
  on(ActivityFeedApiActions.fetchPaginationSuccess, (state, { position, page }) =>
    onFetchPageSuccess(position, page, state),
  ),
  on(ActivityFeedApiActions.fetchPaginationFailure, onFetchPageFailure),
  on(ActivityFeedListActions.realtimePostCreation, (state, { postId }): State => ({
    ...state,
    newPosts: [...new Set([...state.newPosts, postId])],
  })),
);

export function listReducer(current: State | undefined, action: Action): State {
  const state = reduceList(current, action);
  const change = (post: FeedPost) => changePost(post, action);
  if (getRows(state.pages).every((post) => change(post) === post)) return state;
  const pages = Object.entries(state.pages).map(([number, page]) => [
    number,
    { ...page, results: page.results.map(change) },
  ]);
  return { ...state, pages: Object.fromEntries(pages) };
}

export const getTime = ({ created }: FeedPost): number => Date.parse(created);
