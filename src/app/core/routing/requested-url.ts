import { Router } from '@angular/router';
import { pathSegments } from './path-segments';
import { RoutePath } from './route-paths';

const OPEN_PAGES: string[] = [
  RoutePath.login,
  RoutePath.verifyEmail,
  RoutePath.passwordReset,
  RoutePath.pwaInstall,
];

/** The address that somebody is on their way to, or else the one they are at. */
export function getRequestedUrl(router: Router): string {
  return router.currentNavigation()?.extractedUrl.toString() ?? router.url;
}

/** The address that a page of a failure stands for. As the first page, such a one is made after its navigation. */
export function getFailedUrl(router: Router): string | undefined {
  return (router.currentNavigation() ?? router.lastSuccessfulNavigation())?.extras.info as string | undefined;
}

/** Whether it is a page for people who can't see the app yet. */
export function isOpenPage(url: string): boolean {
  return OPEN_PAGES.includes(pathSegments(url)[1]);
}
