import { DOCUMENT, inject, Injectable } from '@angular/core';
import { DeviceService } from './device.service';

const HIDDEN = 'ov-hide';

/** What covers the client until an event app is open: the phone's own splash screen, else the start page's. */
@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  private readonly device = inject(DeviceService);
  private readonly element = inject(DOCUMENT).getElementById('ov-splashscreen');

  constructor() {
    if (this.device.isNative()) this.element?.classList.add(HIDDEN);
  }

  show(): void {
    if (this.device.isNative())
      void import('@capacitor/splash-screen').then(({ SplashScreen }) => SplashScreen.show());
    else this.element?.classList.remove(HIDDEN);
  }

  hide(): void {
    if (this.device.isNative())
      void import('@capacitor/splash-screen').then(({ SplashScreen }) => SplashScreen.hide());
    else this.element?.classList.add(HIDDEN);
  }
}
