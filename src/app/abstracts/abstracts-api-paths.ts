/*
 * Holds the REST paths for abstracts in one place, relative to an app: the API service passes them
 * to `ApiUrls.fullUrl` together with the app's name. Each path is nested under its module, so a
 * submission or tag takes two ids, module first.
 */
import { apiPath } from '@core/rest/api-urls';

export const AbstractsApiPaths = {
  module: (moduleId: number) => apiPath`/modules/${moduleId}/abstracts/`,
  submissions: (moduleId: number) => apiPath`/modules/${moduleId}/abstracts/submissions/`,
  submissionsTable: (moduleId: number) => apiPath`/modules/${moduleId}/abstracts/submissions/table/`,
  submission: (moduleId: number, id: number) => apiPath`/modules/${moduleId}/abstracts/submissions/${id}/`,
  submissionLikes: (moduleId: number, id: number) =>
    apiPath`/modules/${moduleId}/abstracts/submissions/${id}/likes/`,
  // Singular, unlike the `likes` path above: this one is posted to.
  likeSubmission: (moduleId: number, id: number) =>
    apiPath`/modules/${moduleId}/abstracts/submissions/${id}/like/`,
  unlikeSubmission: (moduleId: number, id: number) =>
    apiPath`/modules/${moduleId}/abstracts/submissions/${id}/unlike/`,
  tags: (moduleId: number) => apiPath`/modules/${moduleId}/abstracts/tags/`,
  tagsTable: (moduleId: number) => apiPath`/modules/${moduleId}/abstracts/tags/table/`,
  tag: (moduleId: number, id: number) => apiPath`/modules/${moduleId}/abstracts/tags/${id}/`,
} as const;
