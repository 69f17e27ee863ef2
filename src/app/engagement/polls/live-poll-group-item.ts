/*
 * Pure functions that derive from a loaded item what is on air, whether everything is answered,
 * and how the item looks after a vote. They change nothing in place, and they all tell polls from
 * intermissions by `content_type`.
 */
import { PollItemHelpers } from './poll-item-helpers';
import {
  LivePollGroup,
  LivePollGroupItem,
  LivePollItem,
  PollIntermission,
  PollSubmission,
  ProxyVotes,
} from './poll.models';

/** The id of the poll on air, unless nothing or an intermission is. */
export function getLivePollId({ content_type, object_id }: LivePollGroup): number | undefined {
  // An `object_id` of null or 0 also becomes undefined.
  return (content_type !== 'pollintermission' && object_id) || undefined;
}

export function getLivePollItem(item: LivePollGroupItem): LivePollItem | undefined {
  const poll = item.pollGroup?.polls.find(({ id }) => id === getLivePollId(item.livePollGroup));
  // Undefined also covers an item without its poll group, and a poll that can't be answered.
  if (!poll || !PollItemHelpers.isAnswerable(poll)) return undefined;
  // Without a count from the server, one vote is assumed; a count of 0 stays 0.
  return {
    ...PollItemHelpers.buildPollItem(poll, item.pollResponse),
    object: item.object,
    allowedNumberOfResponses: item.totalVoteCount ?? 1,
    hasSubmittedProxyResponses: item.proxyResponses.length > 0,
  };
}

export function getLiveIntermission({
  livePollGroup,
  pollGroup,
}: LivePollGroupItem): PollIntermission | undefined {
  return livePollGroup.content_type === 'pollintermission'
    ? pollGroup?.intermissions.find(({ id }) => id === livePollGroup.object_id)
    : undefined;
}

export function areAllResponsesCast({
  pollResponse,
  proxyResponses,
  totalVoteCount,
}: LivePollGroupItem): boolean {
  // With a total of 3, one own and two proxy responses are enough. An unknown total equals no
  // number, so the result is then false.
  return [pollResponse, ...proxyResponses].filter((response) => response != null).length === totalVoteCount;
}

/** Keeps what the server has taken, unless another item has gone on air meanwhile. */
export function withVotes(item: LivePollGroupItem, votes: PollSubmission | ProxyVotes): LivePollGroupItem {
  if (votes.pollId !== getLivePollId(item.livePollGroup)) return item;
  // Only proxy votes have `responses`; they replace the whole list.
  return 'responses' in votes
    ? { ...item, proxyResponses: votes.responses }
    : { ...item, pollResponse: PollItemHelpers.toPollResponse(votes) };
}
