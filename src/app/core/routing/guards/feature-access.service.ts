/*
 * Holds the check that feature guards share: they hand in a condition, and this service supplies
 * the data and the answer. It looks once at the open app's settings and the signed-in person, then
 * either lets the navigation pass or redirects it to the app's own address.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router } from '@angular/router';
import { combineLatest, map, Observable, take } from 'rxjs';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppSettings } from '@core/store/app-settings.models';
import { RouteParam } from '../route-paths';

/** Keeps pages closed for whom the organiser hasn't switched their feature on. */
@Injectable({ providedIn: 'root' })
export class FeatureAccessService {
  private readonly router = inject(Router);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly toasts = inject(ToastService);

  /**
   * The condition is called only when both the app and the person are there, so it may read them
   * without null checks.
   */
  check(
    { params }: ActivatedRouteSnapshot,
    isAllowed: (person: AuthenticatedPerson, app: AppSettings) => boolean,
  ): Observable<GuardResult> {
    // Waits until both sources have emitted, then completes; later changes don't reopen the
    // decision.
    return combineLatest([this.appCore.getAppSettings(), this.authentication.getAuthenticatedPerson()]).pipe(
      take(1),
      map(([app, person]) => {
        if (app && person && isAllowed(person, app)) return true;
        // Nobody signed in: the login page opens, which says enough.
        if (person) this.toasts.error('AUTHENTICATION_NOT_ALLOWED');
        return this.router.createUrlTree(['/', params[RouteParam.appName]]);
      }),
    );
  }
}
