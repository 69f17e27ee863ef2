import { Params } from '@angular/router';
import { readRouteId } from '@core/routing/route-id';
import { PollResponseObject } from '@engagement/polls/poll.models';

export const PollRouteParam = {
  pollGroupId: 'pollGroupId',
  livePollingGroupId: 'livePollingGroupId',
  objectId: 'sessionId',
  contentType: 'contentType',
} as const;

/** What a link ties its answers to. */
export function readPollResponseObject(queryParams: Params): PollResponseObject {
  return {
    objectId: readRouteId(queryParams, PollRouteParam.objectId) || undefined,
    contentType: [queryParams[PollRouteParam.contentType]].flat()[0] || undefined,
  };
}
