/*
 * Lets signed-in visitors through and turns others towards the login of the open app. The
 * requested address is put into the store first, so that it is still known after the login.
 */
import { inject, Injectable } from '@angular/core';
import {
  ActivatedRouteSnapshot,
  CanActivate,
  GuardResult,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { concatLatestFrom } from '@ngrx/operators';
import { map, Observable, take } from 'rxjs';
import { RoutePath } from '@core/routing/route-paths';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AuthenticationActions } from './store/authentication.actions';
import { AuthenticationFacadeService } from './store/authentication-facade.service';

/** Sends a visitor to the login, which leads back to the page that they asked for. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly appCoreFacadeService = inject(AppCoreFacadeService);
  private readonly authenticationFacadeService = inject(AuthenticationFacadeService);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    // `take(1)` settles the question by the first answer and completes; a later sign-in or
    // sign-out doesn't reopen it. The app name is looked up after that answer.
    return this.authenticationFacadeService.isAuthenticated().pipe(
      take(1),
      concatLatestFrom(() => this.appCoreFacadeService.getAppName()),
      map(([isAuthenticated, appName]) => {
        if (isAuthenticated) return true;
        // Has to happen before the redirect is returned, because the navigation to the login no
        // longer carries the requested address.
        this.authenticationFacadeService.dispatch(AuthenticationActions.setRedirectUrl({ redirectUrl: url }));
        // Returning a UrlTree makes the router cancel this navigation and start the other. For an
        // app named `demo` the path begins with `/demo/`.
        return this.router.createUrlTree(['/', appName, RoutePath.login]);
      }),
    );
  }
}
