/*
 * Puts classes on the body element for stylesheets to select by: `native` plus the lower-cased
 * Capacitor platform, such as `native-ios`, in a native app, and `browser` anywhere else.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';

/** Tells the styles what the client runs on. */
@Injectable({ providedIn: 'root' })
export class PlatformClassesService {
  private readonly document = inject(DOCUMENT);
  private readonly device = inject(DeviceService);

  addNativeClasses(): void {
    const classes = this.device.isNative()
      ? ['native', `native-${Capacitor.getPlatform().toLowerCase()}`]
      : ['browser'];
    this.document.body.classList.add(...classes);
  }
}
