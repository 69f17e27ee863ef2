/*
 * Holds the one window that a call is shown in and the dialogs about callers. The window is opened
 * empty during the press and remembered in windowTab; setUrl or closeWindow then acts on it when
 * the request has ended. A second opening replaces the remembered window, so the later calls reach
 * the newest one.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { DialogResult, DialogService } from '@core/dialogs/dialog.service';
import { ToastService } from '@core/notifications/toast.service';
import { AwaitedWindowService } from '@core/services/awaited-window.service';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { getFullName } from '@people/person/person-name/name-parts';
import { VideoCallInvite } from './video-call.models';

const WIDTH = 600;
const HEIGHT = 700;

/** The window that a call runs in, and what is said and asked around it. The call itself is a page of the hosted video service. */
@Injectable({ providedIn: 'root' })
export class VideoCallService {
  private readonly device = inject(DeviceService);
  private readonly dialogs = inject(DialogService);
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);
  private readonly window = inject(WindowToken);
  private readonly windows = inject(AwaitedWindowService);

  private windowTab: Window | null = null;

  /** To be called within the press, before any request. */
  openNewWindow(): void {
    // A native device gets no size or position. In a browser these features ask for a separate
    // small window.
    const features = this.device.isNative() ? undefined : this.getBottomRightCorner();
    this.windowTab = this.windows.open('_system', features);
  }

  /** The same for a meeting that many attend. */
  openNewTab(): void {
    this.windowTab = this.windows.open('_system');
  }

  /**
   * When the address cannot be shown in the remembered window, the person is told by a toast, as
   * the press would otherwise seem to do nothing.
   */
  setUrl(url: string): void {
    if (!this.windows.show(url, this.windowTab)) this.toasts.error('VIDEO_CALL_FAILED');
  }

  closeWindow(): void {
    this.windows.close(this.windowTab);
  }

  showBlockCallerDialog(caller: VideoCallInvite): Observable<true> {
    return this.dialogs.showConfirm({
      title: 'VIDEO_CALL_BLOCK_DIALOG_HEADER',
      message: `${this.translate.instant('VIDEO_CALL_BLOCK_DIALOG_PREVENT')} ${getFullName(caller)}`,
      cancelText: 'VIDEO_CALL_BLOCK_DIALOG_NO',
      confirmText: 'VIDEO_CALL_BLOCK_DIALOG_YES',
      backdropDismiss: false,
    });
  }

  /**
   * The empty default keeps the word "undefined" out of the message when the name is missing.
   */
  showCallerUnavailableDialog({ first_name = '' }: { first_name?: string }): Observable<DialogResult> {
    return this.dialogs.showNotice({
      title: 'VIDEO_CALL_UNAVAILABLE_DIALOG_HEADER',
      message: `${first_name} ${this.translate.instant('VIDEO_CALL_UNAVAILABLE_DIALOG_MESSAGE')}`,
      confirmText: 'VIDEO_CALL_UNAVAILABLE_DIALOG_CLOSE',
    });
  }

  /**
   * Adding screenLeft and screenTop places the window relative to the browser and not to the
   * screen's origin. With a page of 1400 by 900 and the browser at left 100, top 0, the top is 900
   * - 700 + 0 + 50 = 250 and the left is 1400 - 600 + 100 = 900.
   */
  private getBottomRightCorner(): string {
    const { innerHeight, innerWidth, screenLeft, screenTop } = this.window;
    const top = innerHeight - HEIGHT + screenTop + 50;
    const left = innerWidth - WIDTH + screenLeft;
    return `width=${WIDTH},height=${HEIGHT},top=${top},left=${left}`;
  }
}
