import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, RedirectCommand, Router } from '@angular/router';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { currentValue } from '@core/store/current-value';
import { pathSegments } from '../path-segments';
import { getRequestedUrl } from '../requested-url';
import { RouteParam, RoutePath } from '../route-paths';

/** What a guard answers when a page can't be opened. */
@Injectable({ providedIn: 'root' })
export class RefusalService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly router = inject(Router);

  /** Keeps the page on screen; where there is none of the same app, opens its home page or what is given. */
  stayOr({ params }: ActivatedRouteSnapshot, otherwise?: GuardResult): GuardResult {
    const appName: string = params[RouteParam.appName];
    const [openApp, openPage] = pathSegments(this.router.url);
    const hasPage = !!openPage && openApp === encodeURIComponent(appName);
    const hasJustLoggedIn =
      openPage === RoutePath.login && currentValue(this.authentication.isAuthenticated());
    return hasPage && !hasJustLoggedIn ? false : (otherwise ?? this.router.createUrlTree(['/', appName]));
  }

  /** The page that says so. After passing trouble one can try again there. */
  notFound({ params }: ActivatedRouteSnapshot, error: unknown): GuardResult {
    const page = this.router.createUrlTree(['/', params[RouteParam.appName], RoutePath.error404]);
    return new RedirectCommand(page, { info: isPassingTrouble(error) && getRequestedUrl(this.router) });
  }
}
