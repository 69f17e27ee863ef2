import { Router } from '@angular/router';

/** The address that somebody is on their way to, or else the one they are at. */
export function getRequestedUrl(router: Router): string {
  return router.currentNavigation()?.extractedUrl.toString() ?? router.url;
}

/** On a page that tells of a failure: the address that couldn't be opened. */
export function getFailedUrl(router: Router): string | undefined {
  return (router.currentNavigation() ?? router.lastSuccessfulNavigation())?.extras.info as string | undefined;
}
