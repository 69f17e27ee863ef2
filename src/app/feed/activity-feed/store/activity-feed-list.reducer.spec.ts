/*
 * Checks which posts the list shows after a sequence of actions. Each test builds actions with the
 * helpers, runs them through the real reducer from its initial state and compares the rows, not
 * the pages behind them. Ids stand for whole posts and fall from newest to oldest.
 */
import { Action } from '@ngrx/store';
import { ListSide } from '@ui/lists/list.models';
import { getRows } from '@ui/lists/page-window';
import { FeedPost, FeedPostComment } from '../activity-feed.models';
import { listReducer } from './activity-feed-list.reducer';
import { ActivityFeedApiActions } from './activity-feed.actions';

const createPage = (number: number, ids: number[]) => ({
  results: ids.map((id) => ({ id }) as FeedPost),
  next: 'more',
  count: 99,
  number,
});
const arrive = (position: ListSide, number: number, ids: number[]) =>
  ActivityFeedApiActions.fetchPaginationSuccess({ position, page: createPage(number, ids) });
/**
 * The unknown action type makes the reducer return its initial state, from which the actions are
 * then applied in order.
 */
const postsAfter = (...actions: Action[]) =>
  getRows(actions.reduce(listReducer, listReducer(undefined, { type: 'start' })).pages);

describe('the list of posts', () => {
  const ids = (...actions: Action[]) => postsAfter(...actions).map(({ id }) => id);

  // Post 8 is on both pages, as happens when a new post pushes it down between two reads.
  it('keeps a post of a dropped page that a held page lists too', () => {
    const twoPages = [arrive('bottom', 0, [9, 8]), arrive('bottom', 1, [8, 7])];

    expect(ids(...twoPages)).toEqual([9, 8, 7]);
    // The third page pushes out page 0. Post 9 goes with it, but 8 stays because page 1 lists it
    // too.
    expect(ids(...twoPages, arrive('bottom', 2, [6, 5]))).toEqual([8, 7, 6, 5]);
    // Going back up drops page 2 in turn, and page 0 returns with its new content.
    expect(ids(...twoPages, arrive('bottom', 2, [6, 5]), arrive('top', 0, [10, 9]))).toEqual([10, 9, 8, 7]);
  });

  it.each([
    { posted: 0, page: [4, 3] },
    { posted: 4, page: [8, 7] },
  ])('takes in what a deletion has moved up, after $posted new posts', ({ posted, page }) => {
    // Page 2 is left with [4]. A fresh [4, 3] contains that 4, so the 3 behind it is added. A
    // fresh [8, 7] does not, so nothing is.
    const deletion = ActivityFeedApiActions.deletePostSuccess({ postId: 5 });
    const refill = ActivityFeedApiActions.refillPageSuccess({ page: createPage(2, page) });
    const lastPages = [arrive('bottom', 1, [7, 6]), arrive('bottom', 2, [5, 4])];

    expect(ids(...lastPages, deletion, refill)).toEqual(posted ? [7, 6, 4] : [7, 6, 4, 3]);
  });

  it('adds a comment once, and only to its post', () => {
    const comment = { id: 3 } as FeedPostComment;
    const success = ActivityFeedApiActions.submitCommentSuccess({ postId: 8, comment });

    // The same success is applied twice on purpose. Post 9 must not even gain an empty list of
    // comments.
    expect(postsAfter(arrive('bottom', 0, [9, 8]), success, success)).toEqual([
      { id: 9 },
      { id: 8, comments: [comment] },
    ]);
  });
});
