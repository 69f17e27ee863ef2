/*
 * Builds the REST paths for polls, poll groups, intermissions and responses: plain strings where
 * the path is fixed, functions where an id or a query value goes in through the `apiPath` tag.
 */
import { apiPath } from '@core/rest/api-urls';

export const PollApiPaths = {
  surveyModule: (moduleId: number) => apiPath`/modules/${moduleId}/survey/`,
  // Asks for three fields only; `login_required` and `livepollgroup`, optional in
  // `PollGroupSummary`, are not among them.
  pollGroupsForModule: (moduleId: number) =>
    apiPath`/modules/${moduleId}/survey/pollgroups/?fields=id,title,polls`,
  polls: '/polls/',
  poll: (pollId: number) => apiPath`/polls/${pollId}/?expand=~all`,
  pollGroups: '/pollgroups/',
  pollGroup: (groupId: number) => apiPath`/pollgroups/${groupId}/?expand=~all`,
  pollGroupDetail: (groupId: number) => apiPath`/pollgroups/${groupId}/?expand=~all`,
  pollIntermissions: '/pollintermissions/',
  pollIntermission: (id: number) => apiPath`/pollintermissions/${id}/`,
  pollResponse: (pollId: number) => apiPath`/polls/${pollId}/response/`,
  // Takes the object id before the content type, the reverse of their order in the query.
  pollSessionResponse: (pollId: number, objectId: number, contentType: string) =>
    apiPath`/polls/${pollId}/response/?content_type=${contentType}&object_id=${objectId}`,
  pollResponseAnonymous: (pollId: number, anonymousId: string) =>
    apiPath`/polls/${pollId}/response/?anonymous_id=${anonymousId}`,
  pollResponses: '/pollresponses/',
  // Filters by the anonymous id across polls, where `pollResponseAnonymous` stays with one poll.
  pollResponsesAnonymous: (anonymousId: string) => apiPath`/pollresponses/?anonymous_id=${anonymousId}`,
  pollResults: (pollId: number) => apiPath`/polls/${pollId}/results/`,
  pollSubmit: '/pollresponses/submit/',
  proxyPollSubmit: '/pollresponses/submit-proxy/',
  totalVoteCount: (pollId: number) => apiPath`/polls/${pollId}/total-vote-count/`,
  proxyVoteResponses: (pollId: number) => apiPath`/polls/${pollId}/proxy-responses/`,
} as const;
