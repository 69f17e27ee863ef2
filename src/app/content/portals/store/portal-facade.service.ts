/*
 * Gives components one access point to the portal state: they read it as observables and change it
 * by dispatching actions. Nothing is kept here, so all users see the same store.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PortalApp, PortalModuleData } from '../portal.models';
import { PortalPageState } from './portal.reducer';
import { PortalSelectors } from './portal.selectors';

@Injectable({ providedIn: 'root' })
export class PortalFacadeService {
  private readonly store = inject(Store);

  /**
   * Undefined means that no list has been read; an empty array means that no app passes the search
   * and filter.
   */
  getFilteredPortalApps(): Observable<PortalApp[] | undefined> {
    return this.store.select(PortalSelectors.selectFilteredPortalApps);
  }

  getPortalPageState(): Observable<PortalPageState> {
    return this.store.select(PortalSelectors.selectPortalPageState);
  }

  /**
   * Undefined until the information page's data has arrived.
   */
  getSinglePortalApp(): Observable<PortalApp | undefined> {
    return this.store.select(PortalSelectors.selectSinglePortalApp);
  }

  getPortalModule(): Observable<PortalModuleData | undefined> {
    return this.store.select(PortalSelectors.selectPortalModule);
  }

  getEntering(): Observable<boolean> {
    return this.store.select(PortalSelectors.selectEntering);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
