import { CursorPage } from '@ui/lists/list.models';
import { SessionChatMessage } from './chat-panel.models';

export interface HeldMessage extends SessionChatMessage {
  /** Until the server has been seen to have it. 0 if somebody says that it was deleted. */
  announcedAt?: number;
}

type Page = CursorPage<HeldMessage>;

interface Reading {
  /** Where the page ends: at the one that has this address before it, or else at the newest message. */
  before?: string;
  /** The reader stays with the newest messages. */
  isFollowing: boolean;
  /** The server may have it all the same. */
  isLate: (message: HeldMessage) => boolean;
}

export function isDoubted({ announcedAt }: HeldMessage): boolean {
  return announcedAt !== undefined;
}

/** What was read anew takes the place of what was held, from its first message on. */
export function putInPlace(page: Page, held: Page[], { before, isFollowing, isLate }: Reading): Page[] {
  const end = before ? held.findIndex(({ previous }) => previous === before) : held.length;
  if (end < 0) return held;
  const stored = new Set(page.results.map(({ uuid }) => uuid));
  const messages = held.slice(0, end).flatMap(({ results }) => results);
  const first = messages.findIndex(({ uuid }) => stored.has(uuid));
  const isMissing = (message: HeldMessage) => !stored.has(message.uuid);

  // What is missing may stand further back. Who follows the room reads that anew on the way there.
  const isStale = isFollowing && messages.some((each) => isDoubted(each) && isMissing(each) && !isLate(each));
  const replaced = new Set(messages.slice(page.previous && !isStale ? Math.max(first, 0) : 0));
  const late = messages.slice(Math.max(first, 0)).filter((each) => isMissing(each) && isLate(each));

  const rest = held.map((each) => ({
    ...each,
    results: each.results.filter((message) => isMissing(message) && !replaced.has(message)),
  }));
  const anew = { ...page, results: [...page.results, ...late] };
  return [...rest.slice(0, end), anew, ...rest.slice(end)].filter(
    (each) => each === anew || each.results.length,
  );
}
