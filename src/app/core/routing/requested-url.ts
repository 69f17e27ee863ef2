import { Router } from '@angular/router';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { NavigationInfo } from './navigation-info';

/** The address that somebody is on their way to, or else the one they are at. */
export function getRequestedUrl(router: Router): string {
  return router.currentNavigation()?.extractedUrl.toString() ?? router.url;
}

/** For the page that tells of the failure: after passing trouble one can try again there. */
export const getFailureInfo = (router: Router, error: unknown): NavigationInfo => ({
  failedUrl: isPassingTrouble(error) ? getRequestedUrl(router) : undefined,
});
