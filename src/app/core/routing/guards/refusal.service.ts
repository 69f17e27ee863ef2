import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, RedirectCommand, Router } from '@angular/router';
import { pathSegments } from '../path-segments';
import { getFailureInfo } from '../requested-url';
import { RouteParam, RoutePath } from '../route-paths';

/** What a guard answers when a page can't be opened. */
@Injectable({ providedIn: 'root' })
export class RefusalService {
  private readonly router = inject(Router);

  /** Keeps the page on screen; where there is none of the same app, opens its home page or what is given. */
  stayOr({ params }: ActivatedRouteSnapshot, otherwise?: GuardResult): GuardResult {
    const appName: string = params[RouteParam.appName];
    const [openApp, openPage] = pathSegments(this.router.url);
    const hasPage = !!openPage && openApp === encodeURIComponent(appName);
    // After a login the page that was asked for takes the login page's place. A link of the menu leaves it open.
    const isLoginDone = openPage === RoutePath.login && this.router.currentNavigation()?.extras.replaceUrl;
    return hasPage && !isLoginDone ? false : (otherwise ?? this.router.createUrlTree(['/', appName]));
  }

  /** The page that says so. */
  notFound({ params }: ActivatedRouteSnapshot, error: unknown): GuardResult {
    const page = this.router.createUrlTree(['/', params[RouteParam.appName], RoutePath.error404]);
    return new RedirectCommand(page, { info: getFailureInfo(this.router, error) });
  }
}
