import { environment } from '@core/startup/environment';

/** Every address of the REST API is built here. Paths begin with "/"; ids and names in them are encoded by `apiPath`. */
export const ApiUrls = {
  fullUrl: (appName: string, path: string): string =>
    `${environment.API_URL}apps/${toSegment(appName)}${path}`,
  fullUrlV2: (appName: string, path: string): string =>
    `${environment.API_URL}v2/apps/${toSegment(appName)}${path}`,
  baseUrl: (path: string): string => environment.API_URL.replace(/\/$/, '') + path,
  downloadTokenFullUrl: (): string => `${environment.API_URL}users/get-download-token/`,
  editProfile: '/edit-profile/',
  customFields: '/custom-fields/',
  customValues: '/custom-values/',
  customFieldGroups: '/custom-field-groups/',
  emailSurveys: (userId: number): string => apiPath`/users/${userId}/email-survey-responses/`,
  livePollGroup: (id: number): string => apiPath`/livepollgroups/${id}/`,
  livePollingModule: (id: number): string => apiPath`/modules/${id}/livepolling/`,
} as const;

/** A path whose inserted values are encoded: apiPath`/sessions/${id}/subscribe/`. */
export function apiPath(texts: TemplateStringsArray, ...values: (string | number)[]): string {
  return String.raw({ raw: texts }, ...values.map(toSegment));
}

function toSegment(value: string | number): string {
  // Browsers take dots for steps in the path, encoded or not: the request would go to what lies above.
  if (value === '.' || value === '..') throw new Error(`A path can't lead to "${value}".`);
  return encodeURIComponent(value);
}

/**
 * Whether an address is the API's own: same origin and below its path. Only such addresses may get
 * tokens and the client's own headers.
 */
export function isApiUrl(url: string): boolean {
  const base = new URL(environment.API_URL, document.baseURI);
  const target = URL.canParse(url, document.baseURI) ? new URL(url, document.baseURI) : undefined;
  return target?.origin === base.origin && target.pathname.startsWith(base.pathname);
}
