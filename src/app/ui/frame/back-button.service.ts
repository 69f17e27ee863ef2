import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { NavigationHistoryFacadeService } from '@core/routing/navigation-history/store/navigation-history-facade.service';
import { pathOf } from '@core/routing/path-segments';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { BackLayer, closeOnBack } from './close-on-back';
import { OverlayService } from './overlay.service';

/** What Android's Back button does where nothing lies above the page that it could close. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly pages$ = inject(NavigationHistoryFacadeService).getHistory();
  private readonly router = inject(Router);

  constructor() {
    const overlays = inject(OverlayService);
    // A dialog that holds a draft stays, and so does the page below it.
    closeOnBack(
      BackLayer.Page,
      () => this.leavePage(),
      () => !overlays.isPageCovered(),
    );
  }

  /** To the page before, else to the app's first one, and from there out of the app. */
  private leavePage(): void {
    const pages = currentValue(this.pages$);
    const openPage = pathOf(this.router.url);
    if (pages.some(({ url }) => url !== openPage)) return this.history.back();
    if (pages.length) {
      this.history.forget();
      this.appCore.dispatch(AppCoreActions.navigateHome());
    }
    if (!this.router.currentNavigation()) void this.leaveApp();
  }

  private async leaveApp(): Promise<void> {
    const { App } = await import('@capacitor/app');
    await App.minimizeApp();
  }
}
