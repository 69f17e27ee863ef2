import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PortalApp, PortalModuleData } from '../portal.models';
import { portalFeature, PortalPageState } from './portal.reducer';

@Injectable({ providedIn: 'root' })
export class PortalFacadeService {
  private readonly store = inject(Store);

  getFilteredPortalApps(): Observable<PortalApp[] | undefined> {
    return this.store.select(portalFeature.selectFilteredPortalApps);
  }

  getPortalPageState(): Observable<PortalPageState> {
    return this.store.select(portalFeature.selectPortalPageState);
  }

  getSinglePortalApp(): Observable<PortalApp | undefined> {
    return this.store.select(portalFeature.selectPortalApp);
  }

  getPortalModule(): Observable<PortalModuleData | undefined> {
    return this.store.select(portalFeature.selectPortalModule);
  }

  getEntering(): Observable<boolean> {
    return this.store.select(portalFeature.selectEntering);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
