import { inject, Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';

interface AppTrackingTransparency {
  getStatus(): Promise<{ status: string }>;
  requestPermission(): Promise<{ status: string }>;
}

/** On iOS the operating system asks for permission to track, in place of the client. */
@Injectable({ providedIn: 'root' })
export class TrackingTransparencyService {
  private readonly device = inject(DeviceService);

  /** Whether tracking is allowed; null wherever the client itself has to ask. */
  async getApprovalStatus(): Promise<boolean | null> {
    if (!this.device.isNative() || !this.device.isIos()) return null;
    const plugin = registerPlugin<AppTrackingTransparency>('AppTrackingTransparency');
    let { status } = await plugin.getStatus();
    if (status === 'notDetermined') ({ status } = await plugin.requestPermission());
    return status === 'authorized';
  }
}
