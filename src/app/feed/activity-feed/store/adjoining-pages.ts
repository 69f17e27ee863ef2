import { forkJoin, map, Observable, of, switchMap } from 'rxjs';
import { ListSide } from '@ui/lists/list.models';
import { FeedPost, FeedPostsPage, POSTS_PER_PAGE } from '../activity-feed.models';
import { ActivityFeedListState, getPageNumbers, getTime } from './list.reducer';

type ReadPage = (number: number) => Observable<FeedPostsPage>;

/**
 * The pages, by their numbers, with which the list goes on at that end. Whatever was posted since has pushed the
 * held posts further down, perhaps by several pages, so the place where they end is looked for. The count of new
 * posts only limits that search: the platform may not list them all for this reader.
 */
export function readAdjoiningPages(
  list: ActivityFeedListState,
  position: ListSide,
  read: ReadPage,
): Observable<Record<number, FeedPostsPage>> {
  const held = getPageNumbers(list);
  const shift = Math.ceil(list.newPosts.length / POSTS_PER_PAGE);

  if (position === 'bottom') {
    const last = list.posts.at(-1);
    const isBelow = (post: FeedPost) =>
      !last || (getTime(post) <= getTime(last) && !list.posts.some(({ id }) => id === post.id));
    const lastHeld = Math.max(...held);
    return findPage(read, lastHeld + 1, shift, isBelow).pipe(
      switchMap(({ number, page }) => {
        // Where posts have gone, those that follow the held ones have moved up, into a page that was read before.
        const moved = Math.ceil((list.pages[lastHeld].count - page.count) / POSTS_PER_PAGE);
        const start = Math.max(0, number - moved);
        return moved > 0
          ? forkJoin({ [start]: read(start), [start + 1]: read(start + 1) })
          : of({ [number]: page });
      }),
    );
  }

  const first = list.posts.at(0);
  const readAbove = (number: number) => read(number - 1).pipe(map((page) => ({ [number - 1]: page })));
  if (!shift || !first) return readAbove(held[0]);
  return findPage(read, held[0], shift, (post) => getTime(post) <= getTime(first)).pipe(
    switchMap(({ number, page }) => readAbove(number).pipe(map((above) => ({ ...above, [number]: page })))),
  );
}

function findPage(
  read: ReadPage,
  number: number,
  pagesLeft: number,
  isWanted: (post: FeedPost) => boolean,
): Observable<{ number: number; page: FeedPostsPage }> {
  return read(number).pipe(
    switchMap((page) =>
      pagesLeft && page.next !== null && !page.results.some(isWanted)
        ? findPage(read, number + 1, pagesLeft - 1, isWanted)
        : of({ number, page }),
    ),
  );
}
