/*
 * Asks the server where a notification leads and answers the router with a `UrlTree`, which
 * redirects there, so the guarded route itself isn't activated on success.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult, Router } from '@angular/router';
import { catchError, map, Observable, of } from 'rxjs';
import { RefusalService } from '@core/routing/guards/refusal.service';
import { RouteParam } from '@core/routing/route-paths';
import { readLink } from './notification-link';
import { NotificationsApiService } from './notifications-api.service';

/** Turns the address of a notification into that of the page it speaks of. */
@Injectable({ providedIn: 'root' })
export class DeeplinkNotificationGuard implements CanActivate {
  private readonly api = inject(NotificationsApiService);
  private readonly router = inject(Router);
  private readonly refusal = inject(RefusalService);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    const { [RouteParam.appName]: appName, [RouteParam.deeplinkNotificationId]: id } = route.params;
    // As `catchError` comes after `map`, a link that can't be turned into an address ends in the
    // refusal just like a failed request.
    return this.api.getNotificationDeeplink(appName, id).pipe(
      map(({ deeplink }) => {
        const { path, queryParams } = readLink(deeplink);
        // Path and query go in separately, because a `?` inside a command would be encoded as part
        // of the path.
        return this.router.createUrlTree([path], { queryParams });
      }),
      catchError((error: unknown) => of(this.refusal.stayOr(route, this.refusal.notFound(route, error)))),
    );
  }
}
