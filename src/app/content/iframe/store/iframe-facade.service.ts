/*
 * Gives the iframe page its view of the store and passes its actions on.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { IframeModuleData } from '../iframe.models';
import { IframeSelectors } from './iframe.selectors';

@Injectable({ providedIn: 'root' })
export class IframeFacadeService {
  private readonly store = inject(Store);

  /**
   * The state's record type promises an entry for every number, but a lookup with an unknown id
   * gives undefined, so the return type says so.
   */
  getModule(moduleId: number): Observable<IframeModuleData | undefined> {
    return this.store.select(IframeSelectors.selectIframeModule(moduleId));
  }

  getInitialising(): Observable<boolean> {
    return this.store.select(IframeSelectors.selectInitialising);
  }

  hasFailed(): Observable<boolean> {
    return this.store.select(IframeSelectors.selectHasFailed);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
