import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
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

@Injectable({ providedIn: 'root' })
export class PortalService {
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);

  getPortalConfigForApp(appUrlName: string): PortalConfig | undefined {
    return this.storage.get<PortalConfig>(key(appUrlName));
  }

  setPortalConfigForApp(appUrlName: string, config: PortalConfig): void {
    this.storage.put(key(appUrlName), config);
  }

  returnToParentPortal(appName: string): void {
    const config = this.getPortalConfigForApp(appName);
    this.storage.clear(key(appName));
    if (config) this.store.dispatch(AppRoutingActions.goToPage({ urlSegments: [config.portal] }));
  }
}

function key(appUrlName: string): string {
  return `${appUrlName}-portal-config`;
}
