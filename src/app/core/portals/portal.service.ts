import { inject, Injectable } from '@angular/core';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { StorageKey } from '@core/services/storage-key';
import { StorageService } from '@core/services/storage.service';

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
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly storage = inject(StorageService);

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

  goToPortalState(appUrlName: string): void {
    this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [appUrlName] }));
  }
}
