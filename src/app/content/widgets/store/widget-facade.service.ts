/*
 * Gives components the widget state as observables and passes their actions to the store, without
 * keeping anything itself.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { WallRow } from '../widget-layout';
import { WidgetSelectors } from './widget.selectors';

@Injectable({ providedIn: 'root' })
export class WidgetFacadeService {
  private readonly store = inject(Store);

  getInitialising(): Observable<boolean> {
    return this.store.select(WidgetSelectors.selectInitialising);
  }

  /**
   * Each call builds a selector of its own, so walls of different modules don't displace each
   * other's memoised result.
   */
  getRows(moduleId: number): Observable<WallRow[] | undefined> {
    return this.store.select(WidgetSelectors.selectRows(moduleId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
