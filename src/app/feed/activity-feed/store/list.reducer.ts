import { Action, createReducer, on } from '@ngrx/store';
import { ListSide } from '@ui/lists/list.models';
import { ActivityFeedModuleData, FeedPost, FeedPostsPage } from '../activity-feed.models';
import { ActivityFeedApiActions, ActivityFeedListActions } from './activity-feed.actions';
import { changePost } from './post-changes';

const PAGES_HELD = 2;

export interface ActivityFeedListState {
  initialising: boolean;
  hasFailed: boolean;
  module?: ActivityFeedModuleData;
  /** The held pages by their numbers, which is also the order in which an object gives its entries. */
  pages: Record<number, { ids: number[]; isLast: boolean; count: number }>;
  /** Those of the held pages, each once and in their order. */
  posts: FeedPost[];
  /** The end at which a page was asked for that has not come. */
  scroll?: { position: ListSide; hasFailed: boolean };
  /** When the newest post was written that the first page had. */
  newest: number;
  /** The ids of what others have posted since. */
  newPosts: number[];
}

const initialState: ActivityFeedListState = {
  initialising: true,
  hasFailed: false,
  pages: {},
  posts: [],
  newest: -Infinity,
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
    ...addPages(state, 'bottom', { 0: page }),
    initialising: false,
    newest: Math.max(...page.results.map(getTime)),
    module,
  })),
  on(ActivityFeedApiActions.getActivityFeedPageDataFailure, (state): State => ({
    ...state,
    initialising: false,
    hasFailed: true,
  })),
  on(ActivityFeedListActions.scrollTo, (state, { position }): State =>
    state.scroll?.hasFailed === false ? state : { ...state, scroll: { position, hasFailed: false } },
  ),
  on(ActivityFeedApiActions.fetchPaginationSuccess, (state, { position, pages }): State => ({
    ...addPages(state, position, pages),
    scroll: undefined,
  })),
  on(ActivityFeedApiActions.fetchPaginationFailure, (state): State => ({
    ...state,
    scroll: state.scroll && { ...state.scroll, hasFailed: true },
  })),
  on(ActivityFeedListActions.realtimePostCreation, (state, { postId }): State => ({
    ...state,
    newPosts: [...new Set([...state.newPosts, postId])],
  })),
);

export function listReducer(current: State | undefined, action: Action): State {
  const state = reduceList(current, action);
  const posts = state.posts.map((post) => changePost(post, action));
  return posts.some((post, index) => post !== state.posts[index]) ? { ...state, posts } : state;
}

export const getTime = ({ created }: FeedPost): number => Date.parse(created);

export function getPageNumbers({ pages }: State): number[] {
  return Object.keys(pages).map(Number);
}

/**
 * The far page goes only now that the new one is there, so that a failure costs nothing. New posts push the
 * others on to the next page: two pages may list the same post, which stays as long as one of them does.
 */
function addPages(state: State, position: ListSide, added: Record<number, FeedPostsPage>): State {
  // Two pages come where the held ones have moved, and take their place.
  const all = Object.keys(added).length < PAGES_HELD ? { ...state.pages } : {};
  const known = new Map(state.posts.map((post) => [post.id, post]));
  for (const [number, { count, results, next }] of Object.entries(added)) {
    all[Number(number)] = {
      ids: results.map(({ id }) => id),
      isLast: next === null || !results.length,
      count,
    };
    for (const post of results) known.set(post.id, post);
  }
  const entries = Object.entries(all);
  const held = position === 'top' ? entries.slice(0, PAGES_HELD) : entries.slice(-PAGES_HELD);
  const ids = new Set(held.flatMap(([, page]) => page.ids));
  return { ...state, pages: Object.fromEntries(held), posts: [...ids].map((id) => known.get(id)!) };
}
