import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { pathSegments } from '@core/routing/path-segments';
import { AppPagePath } from '@core/routing/route-paths';
import { WindowToken } from '@core/services/window.token';

/** For a client that lacks what only a new start can bring. */
@Injectable({ providedIn: 'root' })
export class FailedStartService {
  private readonly router = inject(Router);
  private readonly window = inject(WindowToken);

  hasFailed = false;

  /** Under the address that was asked for, which a reload then opens. */
  async showFailedPage(url: string): Promise<void> {
    this.hasFailed = true;
    const [appName = ''] = pathSegments(url);
    await this.router.navigate(['/', AppPagePath.failedToLoad, appName], {
      browserUrl: url,
      replaceUrl: true,
    });
    // The router would remember the failed page, and open that after a reload.
    this.window.history.replaceState(null, '');
  }
}
