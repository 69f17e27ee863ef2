import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ToastService } from '@ui/frame/toast.service';
import { MinglaApiService } from './mingla-api.service';

/** Opens networking rooms, which lie with an outside service. */
@Injectable({ providedIn: 'root' })
export class MinglaService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly minglaApi = inject(MinglaApiService);
  private readonly urls = inject(UrlUtilityService);
  private readonly toasts = inject(ToastService);

  generateLinkAndOpenRoom(roomId: number): void {
    const appName = currentValue(this.appCore.getAppName()) ?? '';
    this.minglaApi.getTokenDetails(appName, roomId).subscribe({
      next: ({ host, tenant_id, room_id, token }) =>
        this.urls.open(
          `${host}${encodeURIComponent(tenant_id)}/room/${encodeURIComponent(room_id)}/redeem/${encodeURIComponent(token)}`,
        ),
      error: ({ error }: HttpErrorResponse) => this.toasts.error(error?.detail),
    });
  }
}
