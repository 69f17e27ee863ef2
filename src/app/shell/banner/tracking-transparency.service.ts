import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { DeviceService } from '@core/services/device.service';

/** On iOS the operating system asks for permission to track, in place of the client. */
@Injectable({ providedIn: 'root' })
export class TrackingTransparencyService {
  private readonly device = inject(DeviceService);

  /** Whether tracking is allowed; null wherever the client itself has to ask. */
  async getApprovalStatus(): Promise<boolean | null> {
    if (!this.device.isIos() || !Capacitor.isPluginAvailable('AppTrackingTransparency')) return null;
    const { AppTrackingTransparency } = await import('capacitor-plugin-app-tracking-transparency');
    let { status } = await AppTrackingTransparency.getStatus();
    if (status === 'notDetermined') ({ status } = await AppTrackingTransparency.requestPermission());
    return status === 'authorized';
  }
}
