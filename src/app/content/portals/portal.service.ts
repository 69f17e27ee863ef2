import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { StorageKey } from '@core/services/storage-key';
import { StorageService } from '@core/services/storage.service';
import { PortalApp, PortalRouteSegments } from './portal.models';
import { PortalListPageActions } from './store/portal.actions';

/** From which app somebody has entered another one. */
export interface PortalConfig {
  /** URL name of the entered app. */
  target: string;
  /** URL name of the app that they came from. */
  portal: string;
  /** Its display name. */
  portal_name: string;
}

/** The way from a portal into one of its apps, and back. */
@Injectable({ providedIn: 'root' })
export class PortalService {
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);

  getPortalConfigForApp(appUrlName: string): PortalConfig | undefined {
    return this.storage.get<PortalConfig>(StorageKey.portal(appUrlName));
  }

  setPortalConfigForApp(appUrlName: string, config: PortalConfig): void {
    this.storage.put(StorageKey.portal(appUrlName), config);
  }

  clearPortalConfigForApp(appUrlName: string): void {
    this.storage.clear(StorageKey.portal(appUrlName));
  }

  returnToParentPortal(appUrlName: string): void {
    const config = this.getPortalConfigForApp(appUrlName);
    if (!config) return;
    this.clearPortalConfigForApp(appUrlName);
    this.goToPortalState(config.portal);
  }

  /** Enters the app, unless its information page is to be shown first. */
  goToPortalApp(portalApp: PortalApp, portalUrlName: string, portalName: string): void {
    const { id, module, related_app: target, hide_description: hasInfoPage } = portalApp;
    const infoPath = [ModuleTypePath.portal, PortalRouteSegments.portalInfo];
    if (hasInfoPage && !this.router.url.includes(`/${infoPath.join('/')}/`)) {
      this.store.dispatch(AppRoutingActions.goToAppModule({ urlSegments: [module, ...infoPath, id] }));
    } else {
      this.setPortalConfigForApp(target, { target, portal: portalUrlName, portal_name: portalName });
      this.store.dispatch(PortalListPageActions.preauthNavToPortalApp({ portalApp }));
    }
  }

  goToPortalState(appUrlName: string): void {
    this.store.dispatch(AppRoutingActions.goToPage({ urlSegments: [appUrlName] }));
  }
}
