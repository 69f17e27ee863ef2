import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, Router } from '@angular/router';
import { catchError, map, Observable, of } from 'rxjs';
import { readRouteId } from '@core/routing/route-id';
import { ModuleTypePath, RouteParam, RoutePath } from '@core/routing/route-paths';
import { AgendaApiService } from '../agenda-api.service';

/** Turns an address that names only a session into that of its page, which lies in its own agenda. */
@Injectable({ providedIn: 'root' })
export class SessionRedirectGuard implements CanActivate {
  private readonly api = inject(AgendaApiService);
  private readonly router = inject(Router);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<GuardResult> {
    const appName: string = params[RouteParam.appName];
    const sessionId = readRouteId(params, 'sessionId');
    return this.api.getSession(appName, sessionId).pipe(
      map(({ agenda }) => [RoutePath.module, agenda, ModuleTypePath.agenda, RoutePath.session, sessionId]),
      catchError(() => of([RoutePath.error404])),
      map((segments) => this.router.createUrlTree(['/', appName, ...segments])),
    );
  }
}
