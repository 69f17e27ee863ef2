import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { BehaviorSubject, filter } from 'rxjs';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';

/** The browser's offer to install the page, which can be taken up once. */
interface BeforeInstallPromptEvent extends Event {
  prompt(): Promise<unknown>;
}

/** Whether the client can be installed as an app of the device, and the way to it. */
@Injectable({ providedIn: 'root' })
export class PwaInstallService {
  private readonly window = inject(WindowToken);
  private readonly device = inject(DeviceService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly store = inject(Store);

  private readonly canInstall = new BehaviorSubject(false);
  private deferredPrompt?: BeforeInstallPromptEvent;

  readonly canInstall$ = this.canInstall.asObservable();
  /** This very page runs as an installed app. */
  readonly isInstalled =
    this.device.isNative() ||
    this.window.document.referrer.startsWith('android-app://') ||
    this.window.matchMedia('(display-mode: standalone)').matches ||
    ('standalone' in this.window.navigator && this.window.navigator.standalone === true);

  constructor() {
    this.window.addEventListener('beforeinstallprompt', (event) => {
      event.preventDefault();
      if (this.isInstalled) return;
      this.deferredPrompt = event as BeforeInstallPromptEvent;
      this.canInstall.next(true);
    });
    this.window.addEventListener('appinstalled', () => {
      this.deferredPrompt = undefined;
      this.canInstall.next(false);
    });
    // Safari on iOS offers nothing: people install by hand, as the install page shows them.
    if (this.device.isWebIos() && !this.isInstalled) {
      this.store
        .select(selectAppSettings)
        .pipe(filter((settings) => !!settings))
        .subscribe(({ pwa_enabled }) => this.canInstall.next(pwa_enabled));
    }
  }

  promptDownload(): void {
    if (this.device.isWebIos()) {
      this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.pwaInstall] }));
      return;
    }
    void this.deferredPrompt?.prompt();
    this.deferredPrompt = undefined;
  }
}
