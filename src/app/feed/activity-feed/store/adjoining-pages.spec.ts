/*
 * Checks that scrolling on leaves neither gaps nor repeats when posts have been added or removed
 * since the held pages were read. A made-up feed with consecutive ids stands for the platform, and
 * the real list reducer takes in the pages that readAdjoiningPages finds.
 */
import { of } from 'rxjs';
import { ListSide } from '@ui/lists/list.models';
import { getRows } from '@ui/lists/page-window';
import { FeedPost, POSTS_PER_PAGE } from '../activity-feed.models';
import { listReducer } from './activity-feed-list.reducer';
import { ActivityFeedApiActions, ActivityFeedListActions } from './activity-feed.actions';
import { readAdjoiningPages } from './adjoining-pages';

/** A page of a feed whose ids count down from the newest. */
const getPage = (newest: number, number: number) => ({
  results: Array.from({ length: POSTS_PER_PAGE }, (_, row) => {
    // With newest 200, page 0 starts at id 200, followed by 199. The time grows with the id, so
    // order by id and order by time agree.
    const id = newest - number * POSTS_PER_PAGE - row;
    return { id, created: new Date(id * 1000).toISOString() } as FeedPost;
  }),
  next: 'more',
  count: newest,
  number,
});

describe.each<ListSide>(['top', 'bottom'])('scrolling on at the %s', (position) => {
  // A negative listed means that the feed has lost posts.
  it.each([
    { announced: 0, listed: 0 },
    { announced: 4, listed: 4 },
    { announced: 15, listed: 15 },
    { announced: 37, listed: 37 },
    { announced: 37, listed: 2 },
    { announced: 0, listed: -1 },
    { announced: 2, listed: -3 },
  ])('skips and repeats nothing after $announced new posts, $listed of them listed', (posted) => {
    const held = [
      ActivityFeedApiActions.fetchPaginationSuccess({
        position,
        pages: position === 'top' ? [getPage(200, 3), getPage(200, 2)] : [getPage(200, 2), getPage(200, 3)],
      }),
      ...Array.from({ length: posted.announced }, (_, index) =>
        ActivityFeedListActions.realtimePostCreation({ postId: 201 + index }),
      ),
    ];
    // An action that no reducer handles yields the initial state.
    let list = held.reduce(listReducer, listReducer(undefined, { type: 'start' }));

    // The second round starts from the pages that the first has put in place.
    for (let round = 0; round < 2; round++) {
      const edge = getRows(list.pages).at(position === 'top' ? 0 : -1)!.id;
      // of answers synchronously, so list is already updated when the expectations run.
      readAdjoiningPages(list, position, (number) => of(getPage(200 + posted.listed, number))).subscribe(
        (pages) =>
          (list = listReducer(list, ActivityFeedApiActions.fetchPaginationSuccess({ position, pages }))),
      );

      const ids = getRows(list.pages).map(({ id }) => id);
      // Each id must be one less than the one before: 200, 199, 197 fails at the third row, where
      // 198 is expected.
      expect(ids).toEqual(ids.map((_, row) => ids[0] - row));
      expect(ids).toContain(edge);
      // Proves that the list really went on past its old edge.
      expect(ids).toContain(position === 'top' ? edge + 1 : edge - 1);
    }
  });
});
