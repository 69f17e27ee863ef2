/*
 * Looks up a session by the app and id in the address, and answers the navigation with the address
 * of the session's page. The request is needed because only the session itself tells its agenda.
 * The router gets either that address or what the refusal service makes of the error.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, Router } from '@angular/router';
import { catchError, map, Observable, of } from 'rxjs';
import { RefusalService } from '@core/routing/guards/refusal.service';
import { readRouteId } from '@core/routing/route-id';
import { ModuleTypePath, RouteParam, RoutePath } from '@core/routing/route-paths';
import { AgendaApiService } from '../agenda-api.service';

/** Turns an address that names only a session into that of its page, which lies in its own agenda. */
@Injectable({ providedIn: 'root' })
export class SessionRedirectGuard implements CanActivate {
  private readonly api = inject(AgendaApiService);
  private readonly refusal = inject(RefusalService);
  private readonly router = inject(Router);

  /**
   * For session 7 of agenda 3 the segments after the app name are the module path, 3, the agenda
   * path, the session path and 7. `catchError` comes last, so it covers the request and both steps
   * after it.
   */
  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    const appName: string = route.params[RouteParam.appName];
    const sessionId = readRouteId(route.params, 'sessionId');
    return this.api.getSession(appName, sessionId).pipe(
      map(({ agenda }) => [RoutePath.module, agenda, ModuleTypePath.agenda, RoutePath.session, sessionId]),
      map((segments) => this.router.createUrlTree(['/', appName, ...segments])),
      catchError((error: unknown) => of(this.refusal.notFound(route, error))),
    );
  }
}
