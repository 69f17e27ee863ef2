/*
 * Reads the router state that NgRx keeps in the store and hands it out as observables, while
 * `dispatch` sends actions to that same store. The getters select through `RouterSelectors`. Where
 * the query, the parameters, the data or the URL are missing, an empty object or string stands in,
 * so callers can read from them at once. The getters for one named value, the fragment and the
 * route itself let undefined through.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, Data, Params } from '@angular/router';
import { MinimalActivatedRouteSnapshot } from '@ngrx/router-store';
import { Action, Store } from '@ngrx/store';
import { distinctUntilChanged, map, Observable } from 'rxjs';
import { RouteParam } from '../route-paths';
import { RouterSelectors } from './router.selectors';

/** The current route, as live streams, and the way to send routing commands. */
@Injectable({ providedIn: 'root' })
export class AppRoutingFacadeService {
  private readonly store = inject(Store);

  getCurrentRoute(): Observable<MinimalActivatedRouteSnapshot | ActivatedRouteSnapshot | undefined> {
    return this.store.select(RouterSelectors.selectCurrentRoute);
  }

  getFragment(): Observable<string | null | undefined> {
    return this.store.select(RouterSelectors.selectFragment);
  }

  getQueryParams(): Observable<Params> {
    return this.store.select(RouterSelectors.selectQueryParams).pipe(map((params) => params ?? {}));
  }

  getQueryParam(name: string): Observable<string | string[] | undefined> {
    return this.store.select(RouterSelectors.selectQueryParam(name));
  }

  getRouteParams(): Observable<Params> {
    return this.store.select(RouterSelectors.selectRouteParams).pipe(map((params) => params ?? {}));
  }

  getRouteParam(name: string): Observable<string | undefined> {
    return this.store.select(RouterSelectors.selectRouteParam(name));
  }

  getRouteData(): Observable<Data> {
    return this.store.select(RouterSelectors.selectRouteData).pipe(map((data) => data ?? {}));
  }

  getUrl(): Observable<string> {
    return this.store.select(RouterSelectors.selectUrl).pipe(map((url) => url ?? ''));
  }

  /**
   * Route parameters are strings: `modules/12` gives 12, and a route without the parameter gives
   * undefined, on which the effect for "Go To App Module Page" navigates nowhere. A segment that
   * doesn't begin with a number gives `NaN`.
   */
  getCurrentModuleId(): Observable<number | undefined> {
    return this.getRouteParam(RouteParam.moduleId).pipe(
      map((id) => (id ? Number.parseInt(id, 10) : undefined)),
      distinctUntilChanged(),
    );
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
