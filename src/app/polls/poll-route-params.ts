import { Params } from '@angular/router';
import { readRouteId } from '@core/routing/route-id';
import { PollResponseObject } from '@engagement/polls/poll.models';

export const SurveysRouteParam = { pollGroupId: 'pollGroupId' } as const;

/** Links to surveys may carry the last two as well. */
export const LivePollingRouteParam = {
  livePollingGroupId: 'livePollingGroupId',
  objectId: 'sessionId',
  contentType: 'contentType',
} as const;

/** What a link ties its answers to. */
export function readPollResponseObject(queryParams: Params): PollResponseObject {
  return {
    objectId: readRouteId(queryParams, LivePollingRouteParam.objectId) || undefined,
    contentType: [queryParams[LivePollingRouteParam.contentType]].flat()[0] || undefined,
  };
}
