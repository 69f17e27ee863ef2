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
  private readonly appCoreFacadeService = inject(AppCoreFacadeService);
  private readonly minglaApiService = inject(MinglaApiService);
  private readonly urlUtilityService = inject(UrlUtilityService);
  private readonly toastService = inject(ToastService);

  generateLinkAndOpenRoom(roomId: number): void {
    const appName = currentValue(this.appCoreFacadeService.getAppName()) ?? '';
    this.minglaApiService.getTokenDetails(appName, roomId).subscribe({
      next: ({ host, tenant_id, room_id, token }) =>
        this.urlUtilityService.open(
          `${host}${encodeURIComponent(tenant_id)}/room/${encodeURIComponent(room_id)}/redeem/${encodeURIComponent(token)}`,
        ),
      error: ({ error }: HttpErrorResponse) => this.toastService.error(error?.detail),
    });
  }
}
