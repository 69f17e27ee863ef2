/*
 * Fetches an invite token for a room, makes a link of it and shows that in a new tab, with a toast
 * if any of this fails.
 */
import { inject, Injectable } from '@angular/core';
import { map } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { AwaitedWindowService } from '@core/services/awaited-window.service';
import { injectForOpenApp } from '@core/store/app-request';
import { MinglaApiService } from './mingla-api.service';
import { MinglaInviteToken } from './mingla.models';

/** Opens networking rooms, which lie with an outside service, in tabs of their own. */
@Injectable({ providedIn: 'root' })
export class MinglaService {
  private readonly api = inject(MinglaApiService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly toasts = inject(ToastService);
  private readonly windows = inject(AwaitedWindowService);

  generateLinkAndOpenRoom(roomId: number): void {
    // Opened before the request, as browsers tend to block a window that opens only after an
    // asynchronous wait.
    const tab = this.windows.open('_blank');
    this.forOpenApp((appName) => this.api.getTokenDetails(appName, roomId))
      .pipe(map(getLink))
      .subscribe({
        next: (link) => {
          if (!this.windows.show(link, tab)) this.toasts.error();
        },
        error: (error: unknown) => {
          // Without a link the waiting tab has nothing to show, so it is closed before the failure
          // is reported.
          this.windows.close(tab);
          this.toasts.failure(error, 'TOAST_WARN_MESSAGE_DEFAULT');
        },
      });
  }
}

function getLink({ host, tenant_id, room_id, token }: MinglaInviteToken): string {
  // Encoding keeps a part within its path segment: a token 'a/b' becomes 'a%2Fb'. The host is left
  // as it is.
  const [tenant, room, invitation] = [tenant_id, room_id, token].map(encodeURIComponent);
  return `${host}${tenant}/room/${room}/redeem/${invitation}`;
}
