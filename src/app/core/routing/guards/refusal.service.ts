import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router } from '@angular/router';
import { pathSegments } from '@core/routing/path-segments';
import { RouteParam } from '@core/routing/route-paths';

/** What a guard answers when a page can't be opened. */
@Injectable({ providedIn: 'root' })
export class RefusalService {
  private readonly router = inject(Router);

  /** Keeps the page on screen; where there is none of the same app, opens another page of it. */
  stayOr(route: ActivatedRouteSnapshot, ...otherPage: string[]): GuardResult {
    const appName: string = route.params[RouteParam.appName];
    const [openApp, openPage] = pathSegments(this.router.url);
    const hasPage = openPage !== undefined && openApp === encodeURIComponent(appName);
    return hasPage ? false : this.router.createUrlTree(['/', appName, ...otherPage]);
  }
}
