import { forkJoin, map, Observable, of, switchMap } from 'rxjs';
import { ListSide } from '@ui/lists/list.models';
import { getPagesInOrder, getRows } from '@ui/lists/page-window';
import { FeedPost, FeedPostsPage, POSTS_PER_PAGE } from '../activity-feed.models';
import { ActivityFeedListState, getTime } from './activity-feed-list.reducer';

type ReadPage = (number: number) => Observable<FeedPostsPage>;

/**
 * The pages with which the list goes on at that end, in the order in which they are added there. Whatever was
 * posted since has pushed the held posts further down, perhaps by several pages, so the place where they end is
 * looked for. The count of new posts only limits that search: the platform may not list them all for this reader.
 */
export function readAdjoiningPages(
  { pages, newPosts }: ActivityFeedListState,
  position: ListSide,
  read: ReadPage,
): Observable<FeedPostsPage[]> {
  const held = getPagesInOrder(pages);
  const posts = getRows(pages);
  const shift = Math.ceil(newPosts.length / POSTS_PER_PAGE);

  if (position === 'bottom') {
    const last = posts.at(-1);
    const isBelow = (post: FeedPost) =>
      !last || (getTime(post) <= getTime(last) && !posts.some(({ id }) => id === post.id));
    const lastPage = held[held.length - 1];
    return findPage(read, lastPage.number + 1, shift, isBelow).pipe(
      switchMap((page) => {
        // Where posts have gone, those that follow the held ones have moved up, into a page that was read before.
        const moved = Math.ceil((lastPage.count - page.count) / POSTS_PER_PAGE);
        const start = Math.max(0, page.number - moved);
        return moved > 0 ? forkJoin([read(start), read(start + 1)]) : of([page]);
      }),
    );
  }

  const first = posts.at(0);
  if (!shift || !first) return read(held[0].number - 1).pipe(map((above) => [above]));
  return findPage(read, held[0].number, shift, (post) => getTime(post) <= getTime(first)).pipe(
    switchMap((page) => read(page.number - 1).pipe(map((above) => [page, above]))),
  );
}

function findPage(
  read: ReadPage,
  number: number,
  pagesLeft: number,
  isWanted: (post: FeedPost) => boolean,
): Observable<FeedPostsPage> {
  return read(number).pipe(
    switchMap((page) =>
      pagesLeft && page.next && !page.results.some(isWanted)
        ? findPage(read, number + 1, pagesLeft - 1, isWanted)
        : of(page),
    ),
  );
}
