/*
 * Fetches an app's configured actions into an app-scoped list, hands that list out as a stream,
 * and picks from it the actions that given observers refer to by id.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { AppAction } from '@core/modules/module.models';
import { ApiUrls } from '@core/rest/api-urls';
import { AppScopedList } from './app-scoped-list';
import { AppObserver } from './observers-utility.service';

/** The actions that the open app's observers name. */
@Injectable({ providedIn: 'root' })
export class ActionsUtilityService {
  private readonly actions = new AppScopedList<AppAction>();

  fetchActions(appName: string): Observable<AppAction[]> {
    return this.actions.fetch(ApiUrls.fullUrl(appName, '/actions/'));
  }

  getActions(): Observable<AppAction[]> {
    return this.actions.list$;
  }

  filterActionsByObservers(actions: AppAction[], observers: AppObserver[]): AppAction[] {
    // The set takes together ids that several observers name, and filtering keeps the order of the
    // list: observers with [3, 1] and [1] give action 1, then 3.
    const ids = new Set(observers.flatMap((observer) => observer.actions));
    return actions.filter(({ id }) => id !== undefined && ids.has(id));
  }
}
