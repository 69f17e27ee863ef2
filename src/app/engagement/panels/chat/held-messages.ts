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
  /** More may have been written than was announced here. */
  isCatchUp?: boolean;
}

interface Reading extends Place {
  /** The reader stays with the newest messages. */
  isFollowing: boolean;
  /** Some of those before the newest were missed. */
  isBehind: boolean;
  /** The server may have it all the same. */
  isLate: (message: HeldMessage) => boolean;
}

export function isDoubted({ announcedAt }: HeldMessage): boolean {
  return announcedAt !== undefined;
}

/**
 * From which of the held messages on a page takes over. It is apart from those before if it begins with one that isn't
 * held: more was missed between the two than it has.
 */
export function findStart({ results }: Page, held: HeldMessage[]): { start: number; isApart: boolean } {
  const uuids = results.map(({ uuid }) => uuid);
  const meeting = held.findIndex(({ uuid }) => uuids.includes(uuid));
  let start = meeting < 0 ? held.length : meeting;
  if (held.some(({ uuid }) => uuid === uuids[0])) return { start, isApart: false };
  // What is in doubt there would be on the page as well.
  while (start > 0 && isDoubted(held[start - 1])) start--;
  return { start, isApart: start > 0 };
}

/** What was read anew takes the place of what was held, as far as it reaches. */
export function putInPlace(page: Page, held: Page[], reading: Reading): Page[] {
  const { before, after, isFollowing, isBehind, isLate } = reading;
  const place = after
    ? held.findIndex(({ next }) => next === after) + 1
    : before
      ? held.findIndex(({ previous }) => previous === before)
      : held.length;
  if (place < 1 && (before || after)) return held;
  const stored = new Map(page.results.map(({ uuid }, index) => [uuid, index]));
  const isStored = ({ uuid }: HeldMessage) => stored.has(uuid);
  const messages = (after ? held.slice(place) : held.slice(0, place)).flatMap(({ results }) => results);
  const { start, isApart } = after ? { start: 0, isApart: false } : findStart(page, messages);
  const knownEnd = messages.map(isStored).lastIndexOf(true) + 1;
  const end = after && page.next ? knownEnd : messages.length;

  // What is missing may stand further back. Who follows the room reads that anew on the way there.
  const isStale =
    (isApart && !before) ||
    (isFollowing &&
      (isBehind || messages.some((each) => isDoubted(each) && !isStored(each) && !isLate(each))));
  const replaced = new Set(messages.slice(page.previous && !isStale ? start : 0, end));
  let taken = 0;
  const known = messages.slice(start, knownEnd).flatMap((each) => {
    if (!isStored(each)) return isLate(each) ? each : [];
    return page.results.slice(taken, (taken = Math.max(taken, stored.get(each.uuid)! + 1)));
  });
  const later = messages.slice(Math.max(start, knownEnd), end).filter(isLate);

  const rest = held.map(({ previous, results, next }) => {
    const left = results.filter((message) => !isStored(message) && !replaced.has(message));
    // An address leads on from the very message beside it.
    return {
      previous: left[0] === results[0] ? previous : null,
      results: left,
      next: left.at(-1) === results.at(-1) ? next : null,
    };
  });
  const anew = { ...page, results: [...known, ...page.results.slice(taken), ...later] };
  return [...rest.slice(0, place), anew, ...rest.slice(place)].filter(
    (each) => each === anew || each.results.length,
  );
}
