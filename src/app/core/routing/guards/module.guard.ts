/*
 * Guards routes that carry a module id, in two ways. If the address leads on to a child route, the
 * guard reports a page view and lets it pass. Otherwise it loads the module, has `ModuleService`
 * handle it and then usually refuses the navigation, since the handling itself is the result. What
 * a refusal looks like is left to `RefusalService`, which knows whether a page of the same app is
 * on screen.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, Router } from '@angular/router';
import { catchError, defer, from, map, Observable, of, switchMap } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { ModuleService } from '@core/modules/module.service';
import { ToastService } from '@core/notifications/toast.service';
import { isPassingTrouble } from '@core/rest/retry-with-backoff';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { currentValue } from '@core/store/current-value';
import { readRouteId } from '../route-id';
import { RouteParam } from '../route-paths';
import { RefusalService } from './refusal.service';

/** Hands an address that names only a module over to the module's own page, or runs its actions. */
@Injectable({ providedIn: 'root' })
export class ModuleGuard implements CanActivate {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly moduleService = inject(ModuleService);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly toasts = inject(ToastService);
  private readonly refusal = inject(RefusalService);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    const id = readRouteId(route.params, RouteParam.moduleId);
    if (route.firstChild) {
      this.analytics.emit(this.analyticsOptions.viewPage('module', id));
      return of(true);
    }
    // `defer` also turns an exception thrown while the request is being built into an error of the
    // stream, where `catchError` can answer it.
    return defer(() => this.moduleService.getModule(route.params[RouteParam.appName], id)).pipe(
      switchMap((module) => from(this.moduleService.handleModule(module))),
      // A module with a page is on its way there by now; only a direct link's actions get here.
      map(() => this.refusal.stayOr(route)),
      catchError((error: unknown) => {
        // A passing failure must not count as a missing homepage, because the module may well be
        // there at the next try.
        if (id === currentValue(this.appCore.getAppSettings())?.homepage?.id && !isPassingTrouble(error)) {
          // Dispatched before the redirect is returned, so the store has heard of it when the
          // app's address is opened again.
          this.appCore.dispatch(AppCoreActions.homepageMissing());
          return of(this.router.createUrlTree(['/', route.params[RouteParam.appName]]));
        }
        this.toasts.error('UNAVAILABLE_MODULE_TOAST');
        // The page for the failure is used only if there is nothing to stay on; otherwise the
        // toast alone tells what happened.
        return of(this.refusal.stayOr(route, this.refusal.notFound(route, error)));
      }),
    );
  }
}
