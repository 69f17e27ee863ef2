import { inject, Injectable } from '@angular/core';
import { WindowToken } from '@core/services/window.token';

/** The number on the icon of the installed web app, in browsers that have one. */
@Injectable({ providedIn: 'root' })
export class PwaBadgeService {
  private readonly navigator: Partial<Navigator> = inject(WindowToken).navigator;

  async setPwaBadge(count: number): Promise<void> {
    await (count > 0 ? this.navigator.setAppBadge?.(count) : this.navigator.clearAppBadge?.());
  }
}
