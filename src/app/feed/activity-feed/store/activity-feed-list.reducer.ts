/*
 * Keeps the window of loaded pages of the post list and what is known of newer posts. An action
 * first goes through reduceList, which handles loading, paging, deletion and resets, and then
 * through changePost for each post held, so changes within a post need no case here. Pages keep
 * the server's numbers, and a post may be on two of them. The time in newest outlives entering and
 * leaving, whereas the pages do not.
 */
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
  /** When the newest post of the first page was written. Later ones are new, also to who comes back further down. */
  newest: number;
  /** The ids of what others have posted since. */
  newPosts: number[];
}

/**
 * With newest at Infinity no post is later, so nothing counts as new before a first page has
 * arrived. An empty first page makes it -Infinity instead, and then any post does.
 */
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
    ({ newest }): State => ({ ...initialState, newest }),
  ),
  on(ActivityFeedApiActions.submitPostSuccess, ActivityFeedApiActions.hideAuthorPostsSuccess, startAnew),
  // Whoever reads on finds the next one in its place.
  on(ActivityFeedApiActions.deletePostSuccess, (state, { postId }): State => {
    const pages = mapPages(state, ({ results }) => results.filter(({ id }) => id !== postId));
    // Without a single row left, the list goes back to initialising, which makes the effects load
    // a first page again.
    return getRows(pages).length ? { ...state, pages } : startAnew(state);
  }),
  on(ActivityFeedApiActions.refillPageSuccess, (state, { page }): State => ({
    ...state,
    pages: mapPages(state, ({ number, results }) => {
      // The page may have left the window while the request ran. Then no number matches and the
      // posts stay as they are.
      if (number !== page.number) return results;
      // Looks for the last post held in the fresh page: with [4] held and [4, 3] arriving it is at
      // 0, and [3] is appended.
      const last = page.results.findIndex(({ id }) => id === results.at(-1)?.id);
      // Where others have posted since, what belongs above has come down into this page instead.
      return last < 0 ? results : [...results, ...page.results.slice(last + 1)];
    }),
  })),
  on(ActivityFeedApiActions.getActivityFeedPageDataSuccess, (state, { module, page }): State => ({
    ...state,
    pages: { [page.number]: page },
    initialising: false,
    newest: page.number ? state.newest : Math.max(...page.results.map(getTime)),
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
  // Relies on changePost returning the same object when an action does not concern the post.
  // Otherwise each action in the app would make a new state and wake whoever selects the list.
  if (getRows(state.pages).every((post) => change(post) === post)) return state;
  return { ...state, pages: mapPages(state, ({ results }) => results.map(change)) };
}

/**
 * Keeps the module, so only the posts need loading, and the ids of new posts. Entering, leaving
 * and viewing new posts drop both but keep newest.
 */
function startAnew({ module, newPosts }: State): State {
  return { ...initialState, module, newPosts };
}

/**
 * Copies each page even if its posts stay the same, and works on all pages, so a post held twice
 * is changed in both places.
 */
function mapPages({ pages }: State, getResults: (page: FeedPostsPage) => FeedPost[]): State['pages'] {
  const mapped = Object.entries(pages).map(([key, page]) => [key, { ...page, results: getResults(page) }]);
  return Object.fromEntries(mapped);
}

export const getTime = ({ created }: FeedPost): number => Date.parse(created);
