import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';

interface AppBadge {
  isSupported(): Promise<{ isSupported: boolean }>;
  checkPermissions(): Promise<{ display: string }>;
  requestPermissions(): Promise<{ display: string }>;
  set(options: { count: number }): Promise<void>;
  clear(): Promise<void>;
}

/** The number on the app's icon on a phone. */
@Injectable({ providedIn: 'root' })
export class NativeBadgeService {
  private readonly device = inject(DeviceService);

  async setNativeBadge(count: number): Promise<void> {
    if (!this.device.isNative()) return;
    const badge = registerPlugin<AppBadge>('Badge');
    if (!(await badge.isSupported()).isSupported) return;
    let { display } = await badge.checkPermissions();
    if (display !== 'granted') ({ display } = await badge.requestPermissions());
    if (display !== 'granted') return;
    await (count === 0 ? badge.clear() : badge.set({ count }));
  }
}
