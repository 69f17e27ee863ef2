/*
 * Decides on a route from the app's settings: enabled badges let it through, and otherwise the
 * refusal service gives the answer. Missing settings count as disabled. Only the first emission is
 * used, so later changes don't reopen the decision.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult } from '@angular/router';
import { map, Observable, take } from 'rxjs';
import { RefusalService } from '@core/routing/guards/refusal.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';

/** Keeps the badge pages closed in apps without badges. */
@Injectable({ providedIn: 'root' })
export class BadgeGuard implements CanActivate {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly refusal = inject(RefusalService);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.appCore.getAppSettings().pipe(
      take(1),
      map((app) => !!app?.badges_enabled || this.refusal.stayOr(route)),
    );
  }
}
