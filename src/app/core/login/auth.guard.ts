/*
 * Lets a signed-in visitor pass and answers others with the address of the open app's login. The
 * requested address is put into the store first, because the redirect itself doesn't carry it. The
 * decision is made once per navigation, from the first login state that the store gives.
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
import { AuthenticationFacadeService } from './store/authentication-facade.service';
import { AuthenticationActions } from './store/authentication.actions';

/** Sends a visitor to the login, which leads back to the page that they asked for. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly router = inject(Router);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);

  canActivate(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<GuardResult> {
    // `take(1)` also completes the stream, so a later login or logout doesn't decide again. The
    // app's name is read only once that state is there.
    return this.authentication.isAuthenticated().pipe(
      take(1),
      concatLatestFrom(() => this.appCore.getAppName()),
      map(([isAuthenticated, appName]) => {
        if (isAuthenticated) return true;
        this.authentication.dispatch(AuthenticationActions.setRedirectUrl({ redirectUrl: url }));
        return this.router.createUrlTree(['/', appName, RoutePath.login]);
      }),
    );
  }
}
