/*
 * Turns the access flag and the state of the single sign-on into one answer for the router.
 * `SequentialRouteGuard` asks it after `AppInitialiseGuard`, so the app is open by then. People
 * with access and unprotected pages pass, then somebody who turns away from a login that may be
 * abandoned; the rest are redirected.
 */
import { inject, Injectable } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  GuardResult,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { combineLatest, filter, map, Observable, take } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { currentValue } from '@core/store/current-value';
import { pathSegments } from '../path-segments';
import { isUnprotectedPage, RouteParam, RoutePath } from '../route-paths';

/** Sends people who may not see the open app to its login page, and notes where they wanted to go. */
@Injectable({ providedIn: 'root' })
export class AppAccessGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly facade = inject(AuthenticationFacadeService);

  canActivate({ params }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    const [app, page] = pathSegments(url);
    // The filter must stand before `take`: otherwise an unsettled first pair would end the stream
    // without an answer.
    return combineLatest([this.facade.hasAppAccess(), this.facade.hasSsoSettled()]).pipe(
      filter(([, ssoHasSettled]) => ssoHasSettled),
      take(1),
      map(([hasAccess]) => {
        if (hasAccess || isUnprotectedPage(url)) return true;
        if (this.isLeavingLogin(app) && currentValue(this.facade.isLoginInTheWay())) {
          this.facade.dispatch(AuthenticationActions.abandonLogin());
          return true;
        }
        // A bare app address such as `/demo` has no page worth returning to, so nothing is noted.
        if (page) this.facade.dispatch(AuthenticationActions.setRedirectUrl({ redirectUrl: url }));
        return this.router.createUrlTree(['/', params[RouteParam.appName], RoutePath.login]);
      }),
    );
  }

  private isLeavingLogin(app: string): boolean {
    // While guards run, the router's URL is still that of the page being left.
    const [openApp, openPage] = pathSegments(this.router.url);
    return openApp === app && openPage === RoutePath.login;
  }
}
