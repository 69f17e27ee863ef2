import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, RouterStateSnapshot } from '@angular/router';
import { concatLatestFrom } from '@ngrx/operators';
import { createSelector, Store } from '@ngrx/store';
import { catchError, defer, first, map, NEVER, Observable, of, switchMap, tap } from 'rxjs';
import { RouteParam } from '@core/routing/route-paths';
import { WindowToken } from '@core/services/window.token';
import { AppConfigService } from '@core/startup/app-config.service';
import { FailedStartService } from '@core/startup/failed-start.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { selectAppInitialising, selectAppName, selectHasAppFailed } from '@core/store/app-core.reducer';

const selectReadyApp = createSelector(selectAppInitialising, selectAppName, (initialising, appName) =>
  initialising ? undefined : appName,
);

/**
 * Opens the event app that the address names, and answers when it is open. After a failure it doesn't answer:
 * the failed page then takes this navigation's place.
 */
@Injectable({ providedIn: 'root' })
export class AppInitialiseGuard implements CanActivate {
  private readonly appConfig = inject(AppConfigService);
  private readonly failedStart = inject(FailedStartService);
  private readonly store = inject(Store);
  private readonly window = inject(WindowToken);

  canActivate({ params }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Observable<boolean> {
    const appName: string = params[RouteParam.appName];
    return defer(() => this.appConfig.needsNewStart(appName)).pipe(
      catchError(() => {
        void this.failedStart.showFailedPage(url);
        return NEVER;
      }),
      switchMap((needsNewStart) => {
        if (!needsNewStart) return of(appName);
        this.window.location.assign(url);
        return NEVER;
      }),
      concatLatestFrom(() => [this.store.select(selectAppName), this.store.select(selectHasAppFailed)]),
      tap(([, openApp, failed]) => {
        if (openApp !== appName || failed) this.store.dispatch(AppCoreActions.initialiseApp({ appName }));
      }),
      switchMap(() => this.store.select(selectReadyApp)),
      first((readyApp) => readyApp === appName),
      map(() => true),
    );
  }
}
