import { inject, Injectable } from '@angular/core';
import { AwaitedWindowService } from '@core/services/awaited-window.service';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { ToastService } from '@ui/frame/toast.service';

const WIDTH = 600;
const HEIGHT = 700;

/** The window that a call runs in. The call itself is a page of the hosted video service. */
@Injectable({ providedIn: 'root' })
export class VideoCallService {
  private readonly device = inject(DeviceService);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);
  private readonly windows = inject(AwaitedWindowService);

  private windowTab: Window | null = null;

  /** To be called within the press, before any request. */
  openNewWindow(): void {
    const features = this.device.isNative() ? undefined : this.getBottomRightCorner();
    this.windowTab = this.windows.open('_system', features);
  }

  setUrl(url: string): void {
    if (!this.windows.show(url, this.windowTab)) this.toasts.error('VIDEO_CALL_FAILED');
  }

  closeWindow(): void {
    this.windows.close(this.windowTab);
  }

  private getBottomRightCorner(): string {
    const { innerHeight, innerWidth, screenLeft, screenTop } = this.window;
    const top = innerHeight - HEIGHT + screenTop + 50;
    const left = innerWidth - WIDTH + screenLeft;
    return `width=${WIDTH},height=${HEIGHT},top=${top},left=${left}`;
  }
}
