import { inject } from '@angular/core';
import { NavigationError, RedirectCommand, Router } from '@angular/router';
import type { ToastService } from '@core/notifications/toast.service';
import { NavigationInfo } from '@core/routing/navigation-info';
import { pathSegments } from '@core/routing/path-segments';
import { AppPagePath } from '@core/routing/route-paths';

/** How Chromium, Firefox and Safari say that the file of a page or dialog could not be had. */
const IMPORT_FAILURE = /dynamically imported module|importing a module script|JavaScript MIME type/i;

/** The line is down, or a new version has replaced the files under an open tab. Only a new start is sure to help. */
export function isFileMissing(error: unknown): boolean {
  return error instanceof Error && IMPORT_FAILURE.test(error.message);
}

/** The open page stays: people decide when to leave it. Offline they would only get the browser's error page. */
export function tellOfMissingFile(toasts: ToastService): void {
  if (!navigator.onLine) return toasts.error('PWA_OFFLINE_TOAST', { id: 'offline' });
  toasts.notify('PAGE_CODE_MISSING', {
    id: 'missing-file',
    duration: 12_000,
    buttons: [{ text: 'RELOAD', icon: 'refresh', handler: () => location.reload() }],
  });
}

/** Where the first page can't be opened, nothing could stay on screen. */
export function openFailedPage({ url }: NavigationError): RedirectCommand | undefined {
  const router = inject(Router);
  if (router.lastSuccessfulNavigation()) return undefined;
  const [appName = ''] = pathSegments(url);
  return new RedirectCommand(router.createUrlTree(['/', AppPagePath.failedToLoad, appName]), {
    info: { failedUrl: url } satisfies NavigationInfo,
  });
}
