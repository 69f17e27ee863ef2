import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, GuardResult, Router } from '@angular/router';
import { combineLatest, map, Observable, take } from 'rxjs';
import { AuthenticatedPerson } from '@auth/auth.models';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { RouteParam } from '@core/routing/route-paths';
import { AppSettings } from '@core/store/app-settings.models';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ToastService } from '@ui/frame/toast.service';

/** Keeps pages closed for whom the organiser hasn't switched their feature on. */
@Injectable({ providedIn: 'root' })
export class FeatureAccessService {
  private readonly router = inject(Router);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly toasts = inject(ToastService);

  check(
    { params }: ActivatedRouteSnapshot,
    isAllowed: (person: AuthenticatedPerson, app: AppSettings) => boolean,
  ): Observable<GuardResult> {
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
