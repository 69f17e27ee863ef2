import { CursorPage } from '@ui/lists/list.models';
import { SessionChatMessage } from './chat-panel.models';

export interface HeldMessage extends SessionChatMessage {
  /** Until the server has been seen to have it. 0 if somebody says that it was deleted. */
  announcedAt?: number;
}

type Page = CursorPage<HeldMessage>;

/** Which page of the server's is read: the newest one, or the one on that side of an address that is held. */
export interface Place {
  before?: string;
  after?: string;
}

interface Reading extends Place {
  /** The reader stays with the newest messages. */
  isFollowing: boolean;
  /** The server may have it all the same. */
  isLate: (message: HeldMessage) => boolean;
}

export function isDoubted({ announcedAt }: HeldMessage): boolean {
  return announcedAt !== undefined;
}

/** What was read anew takes the place of what was held, as far as it reaches. */
export function putInPlace(page: Page, held: Page[], reading: Reading): Page[] {
  const { before, after, isFollowing, isLate } = reading;
  const place = after
    ? held.findIndex(({ next }) => next === after) + 1
    : before
      ? held.findIndex(({ previous }) => previous === before)
      : held.length;
  if (place < 1 && (before || after)) return held;
  const stored = new Map(page.results.map(({ uuid }, index) => [uuid, index]));
  const isStored = ({ uuid }: HeldMessage) => stored.has(uuid);
  const messages = (after ? held.slice(place) : held.slice(0, place)).flatMap(({ results }) => results);
  const first = after ? 0 : Math.max(messages.findIndex(isStored), 0);
  const end = after && page.next ? messages.map(isStored).lastIndexOf(true) + 1 : messages.length;

  // What is missing may stand further back. Who follows the room reads that anew on the way there.
  const isStale = isFollowing && messages.some((each) => isDoubted(each) && !isStored(each) && !isLate(each));
  const replaced = new Set(messages.slice(page.previous && !isStale ? first : 0, end));
  let taken = 0;
  const results = messages.slice(first, end).flatMap((each) => {
    if (!isStored(each)) return isLate(each) ? each : [];
    return page.results.slice(taken, (taken = Math.max(taken, stored.get(each.uuid)! + 1)));
  });

  const rest = held.map((each) => ({
    ...each,
    results: each.results.filter((message) => !isStored(message) && !replaced.has(message)),
  }));
  const anew = { ...page, results: [...results, ...page.results.slice(taken)] };
  return [...rest.slice(0, place), anew, ...rest.slice(place)].filter(
    (each) => each === anew || each.results.length,
  );
}
