import { inject, Injectable } from '@angular/core';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { CurrentPersonService } from '@core/store/current-person.service';
import { ToastService } from '@ui/frame/toast.service';

const WIDTH = 600;
const HEIGHT = 700;

/** The window that a call runs in. The call itself is a page of the hosted video service. */
@Injectable({ providedIn: 'root' })
export class VideoCallService {
  private readonly device = inject(DeviceService);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  private windowTab: Window | null = null;
  private isWaitingForCall = false;

  constructor() {
    // The answer is dropped then, which would have filled or closed it.
    inject(CurrentPersonService).changed$.subscribe(() => {
      if (this.isWaitingForCall) this.closeWindow();
    });
  }

  /** To be called within the press, before any request: later on, browsers block the window. */
  openNewWindow(): void {
    if (this.device.isIos()) return;
    const features = this.device.isNative() ? undefined : this.getBottomRightCorner();
    this.windowTab = this.window.open('about:blank', '_system', features);
    this.isWaitingForCall = true;
  }

  /** Shows the call in its window, or in the client's own where none could be opened. */
  setUrl(url: string): void {
    this.isWaitingForCall = false;
    if (!/^https?:\/\//i.test(url)) {
      this.closeWindow();
      this.toasts.error('VIDEO_CALL_FAILED');
    } else if (!this.windowTab) {
      this.window.location.assign(url);
    } else if (!this.windowTab.closed) {
      // The call's page gets no hold of the client.
      this.windowTab.opener = null;
      // Without its name, no link and no attempt at another call takes the place of this one.
      this.windowTab.name = '';
      this.windowTab.location.href = url;
    }
  }

  closeWindow(): void {
    this.windowTab?.close();
  }

  private getBottomRightCorner(): string {
    const { innerHeight, innerWidth, screenLeft, screenTop } = this.window;
    const top = innerHeight - HEIGHT + screenTop + 50;
    const left = innerWidth - WIDTH + screenLeft;
    return `width=${WIDTH},height=${HEIGHT},top=${top},left=${left}`;
  }
}
