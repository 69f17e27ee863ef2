import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivateChild, GuardResult, RouterStateSnapshot } from '@angular/router';
import { concat, first, Observable } from 'rxjs';
import { AppAccessGuard } from './app-access.guard';
import { AppInitialiseGuard } from './app-initialise.guard';

/**
 * Opens the app first and then judges the access to it; the router itself would ask both guards at once.
 * It guards every page of an app, since a login can end while the app is open.
 */
@Injectable({ providedIn: 'root' })
export class SequentialRouteGuard implements CanActivateChild {
  private readonly guards = [inject(AppInitialiseGuard), inject(AppAccessGuard)];

  canActivateChild(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Observable<GuardResult> {
    const answers = this.guards.map((guard): Observable<GuardResult> => guard.canActivate(route, state));
    return concat(...answers).pipe(first((answer) => answer !== true, true));
  }
}
