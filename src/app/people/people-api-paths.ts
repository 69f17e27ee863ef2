/*
 * Holds the paths of the people endpoints without the app they belong to; PeopleApiService adds
 * that through ApiUrls.fullUrl. Paths that contain an id are functions built with the apiPath tag,
 * the others are plain strings.
 */
import { apiPath } from '@core/rest/api-urls';

export const PeopleApiPaths = {
  person: (personId: number): string => apiPath`/peoples/${personId}/`,
  peopleSessions: (personId: number): string => apiPath`/peoples/${personId}/sessions/`,
  personPublicBusinessCard: (personId: number): string => apiPath`/peoples/${personId}/business-card-public/`,
  inviteToCall: (personId: number): string => apiPath`/peoples/${personId}/invite-to-call/`,
  visibility: '/peoplevisibility/',
  peopleTags: '/peoples-tags/',
  peopleModule: (moduleId: number): string => apiPath`/modules/${moduleId}/people/`,
  table: (moduleId: number): string => apiPath`/modules/${moduleId}/people/peoples/table/`,
  uncachedPaginatedPeople: '/peoples/uncached-table/',
  autocompletePeople: '/peoples/autocomplete/',
} as const;
