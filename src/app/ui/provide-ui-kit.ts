import { DOCUMENT, EnvironmentProviders, inject, Injector, provideAppInitializer } from '@angular/core';
import { initialize } from '@ionic/core/components';
import { DeviceService } from '@core/services/device.service';
import { FirstPageService } from '@core/startup/first-page.service';
import { retryImport } from '@core/startup/retry-import';

/**
 * Sets the UI kit up. Its own provider does the same, but brings dialogs, popovers and forms to the start;
 * here the first two come with the `OverlayService`.
 */
export function provideUiKit(): EnvironmentProviders {
  return provideAppInitializer(() => {
    const document = inject(DOCUMENT);
    const injector = inject(Injector);
    const device = inject(DeviceService);
    // Tells the kit's style sheets that its elements draw themselves.
    document.documentElement.classList.add('ion-ce');
    initialize({ mode: 'md', hardwareBackButton: true });
    void inject(FirstPageService).shown.then(() => {
      if (device.isNative()) {
        retryImport(() => import('./frame/back-button.service')).subscribe(({ BackButtonService }) =>
          injector.get(BackButtonService),
        );
      } else if (device.isMobile() && 'CloseWatcher' in globalThis) {
        retryImport(() => import('./frame/browser-back')).subscribe(({ closeOnBrowserBack }) =>
          closeOnBrowserBack(document),
        );
      }
      retryImport(() => import('./lists/way-back.service')).subscribe(({ WayBackService }) =>
        injector.get(WayBackService),
      );
      // It brings the ripples, and what the kit does about a phone's keyboard and Back button.
      retryImport(() => import('@ionic/core/components/ion-app.js')).subscribe((app) =>
        app.defineCustomElement(),
      );
      // The line may be gone when a menu or a message first shows its icons.
      for (const icons of ['Packed Icons', 'Packed Icons Outlined'])
        document.fonts.load(`1em "${icons}"`).catch(() => undefined);
      // So that the first dialog and the first question open at once, also when the line has gone by then. Should it
      // fail, whoever opens one tries again.
      import('@core/dialogs/overlay-controllers').catch(() => undefined);
      import('@ionic/angular/alert-controller').catch(() => undefined);
    });
  });
}
