import { inject, Injectable } from '@angular/core';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { injectForOpenApp } from '@core/store/app-request';
import { ToastService } from '@ui/frame/toast.service';
import { MinglaApiService } from './mingla-api.service';

/** Opens networking rooms, which lie with an outside service. */
@Injectable({ providedIn: 'root' })
export class MinglaService {
  private readonly api = inject(MinglaApiService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly urls = inject(UrlUtilityService);
  private readonly toasts = inject(ToastService);

  generateLinkAndOpenRoom(roomId: number): void {
    this.forOpenApp((appName) => this.api.getTokenDetails(appName, roomId)).subscribe({
      next: ({ host, tenant_id, room_id, token }) =>
        this.urls.open(
          `${host}${encodeURIComponent(tenant_id)}/room/${encodeURIComponent(room_id)}/redeem/${encodeURIComponent(token)}`,
        ),
      error: (error: unknown) => this.toasts.failure(error, 'TOAST_WARN_MESSAGE_DEFAULT'),
    });
  }
}
