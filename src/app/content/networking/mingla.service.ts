import { inject, Injectable } from '@angular/core';
import { VideoCallService } from '@chat/calls/video-call.service';
import { injectForOpenApp } from '@core/store/app-request';
import { ToastService } from '@ui/frame/toast.service';
import { MinglaApiService } from './mingla-api.service';

/** Opens networking rooms, which lie with an outside service. */
@Injectable({ providedIn: 'root' })
export class MinglaService {
  private readonly api = inject(MinglaApiService);
  private readonly calls = inject(VideoCallService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly toasts = inject(ToastService);

  generateLinkAndOpenRoom(roomId: number): void {
    // Browsers open a window only within the press.
    this.calls.openNewWindow();
    this.forOpenApp((appName) => this.api.getTokenDetails(appName, roomId)).subscribe({
      next: ({ host, tenant_id, room_id, token }) =>
        this.calls.setUrl(
          `${host}${encodeURIComponent(tenant_id)}/room/${encodeURIComponent(room_id)}/redeem/${encodeURIComponent(token)}`,
        ),
      error: (error: unknown) => {
        this.calls.closeWindow();
        this.toasts.failure(error, 'TOAST_WARN_MESSAGE_DEFAULT');
      },
    });
  }
}
