/*
 * Joins the list, the post page and the open view into one feature of the store. Every action
 * reaches all three reducers, so a change to a post can update the list and the post page in the
 * same step.
 */
import { combineReducers, createFeature, createReducer, on } from '@ngrx/store';
import { ActivityFeedView } from '../activity-feed.models';
import { ActivityFeedListState, listReducer } from './activity-feed-list.reducer';
import { ActivityFeedPostPageState, postPageReducer } from './activity-feed-post-page.reducer';
import { ActivityFeedListActions, ActivityFeedPostPageActions } from './activity-feed.actions';

/** The page of the feed that is showing. */
export type OpenView = { type: ActivityFeedView; moduleId: number } | null;

interface ActivityFeedState {
  listState: ActivityFeedListState;
  postPageState: ActivityFeedPostPageState;
  view: OpenView;
}

/**
 * The old page's leavePage must come before the new page's enterPage. In the other order, the view
 * would end as null although a page is showing.
 */
const viewReducer = createReducer<OpenView>(
  null,
  on(ActivityFeedListActions.enterPage, (_, { moduleId }): OpenView => ({
    type: ActivityFeedView.ListPage,
    moduleId,
  })),
  on(ActivityFeedPostPageActions.enterPage, (_, { moduleId }): OpenView => ({
    type: ActivityFeedView.PostPage,
    moduleId,
  })),
  on(ActivityFeedListActions.leavePage, ActivityFeedPostPageActions.leavePage, (): OpenView => null),
);

/**
 * createFeature names its selectors after these keys, so listState gives selectListState.
 */
export const activityFeedFeature = createFeature({
  name: 'activityFeed',
  reducer: combineReducers<ActivityFeedState>({
    listState: listReducer,
    postPageState: postPageReducer,
    view: viewReducer,
  }),
});
