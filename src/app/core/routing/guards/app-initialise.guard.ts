import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate } from '@angular/router';
import { createSelector, Store } from '@ngrx/store';
import { first, map, Observable } from 'rxjs';
import { AppCoreActions } from '@core/store/app-core.actions';
import { selectAppInitialising, selectAppName, selectHasAppFailed } from '@core/store/app-core.reducer';
import { RouteParam } from '../route-paths';

const selectReadyApp = createSelector(selectAppInitialising, selectAppName, (initialising, appName) =>
  initialising ? undefined : appName,
);

/**
 * Opens the event app that the address names, and answers when it is open. After a failure it doesn't answer:
 * the failed page then takes this navigation's place.
 */
@Injectable({ providedIn: 'root' })
export class AppInitialiseGuard implements CanActivate {
  private readonly store = inject(Store);
  private readonly openApp = this.store.selectSignal(selectAppName);
  private readonly hasFailed = this.store.selectSignal(selectHasAppFailed);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const appName: string = params[RouteParam.appName];
    if (this.openApp() !== appName || this.hasFailed()) {
      this.store.dispatch(AppCoreActions.initialiseApp({ appName }));
    }
    return this.store.select(selectReadyApp).pipe(
      first((readyApp) => readyApp === appName),
      map(() => true),
    );
  }
}
