/*
 * Writes a count to the app's icon through a plugin that is imported only after the checks for
 * platform and plugin have passed. A missing plugin, support or permission ends the call without
 * an error.
 */
import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';

/** The number on the app's icon on a phone. */
@Injectable({ providedIn: 'root' })
export class NativeBadgeService {
  private readonly device = inject(DeviceService);

  async setNativeBadge(count: number): Promise<void> {
    if (!this.device.isNative() || !Capacitor.isPluginAvailable('Badge')) return;
    const { Badge } = await import('@capawesome/capacitor-badge');
    if (!(await Badge.isSupported()).isSupported) return;
    let { display } = await Badge.checkPermissions();
    // The person is asked only if permission isn't granted yet.
    if (display !== 'granted') ({ display } = await Badge.requestPermissions());
    if (display !== 'granted') return;
    await (count === 0 ? Badge.clear() : Badge.set({ count }));
  }
}
