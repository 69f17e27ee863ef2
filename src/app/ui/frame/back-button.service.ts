import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { NavigationHistoryFacadeService } from '@core/routing/navigation-history/store/navigation-history-facade.service';
import { pathOf, pathSegments } from '@core/routing/path-segments';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { BackLayer, closeOnBack } from './close-on-back';

/** What Android's Back button does where nothing lies above the page that it could close. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly location = inject(Location);
  private readonly pages$ = inject(NavigationHistoryFacadeService).getHistory();
  private readonly router = inject(Router);
  private readonly routing = inject(AppRoutingFacadeService);

  /** From where Back last led to the home module. If that leads here again, there is nowhere left to go but out. */
  private pageLeft?: string;

  constructor() {
    closeOnBack(BackLayer.Page, () => this.leavePage());
  }

  /** To the page before, else to the app's first one, and from there out of the app. */
  private leavePage(): void {
    const pages = currentValue(this.pages$);
    const openPage = pathOf(this.location.path());
    if (pages.some(({ url }) => url !== openPage)) return this.history.back();
    if (pages.length && openPage !== this.pageLeft) {
      // The page that is on its way is called off.
      if (this.router.currentNavigation()) return void this.router.navigateByUrl(this.router.url);
      this.pageLeft = openPage;
      this.history.forget();
      this.appCore.dispatch(AppCoreActions.navigateHome());
      // Within the home module that does nothing: a session that a push message has opened leads to its agenda.
      const [, , moduleId, moduleType, ...rest] = pathSegments(openPage);
      if (!this.router.currentNavigation() && rest.some((segment) => /^\d+$/.test(segment)))
        this.routing.dispatch(AppRoutingActions.goToAppModule({ urlSegments: [moduleId, moduleType] }));
    }
    if (!this.router.currentNavigation()) void this.leaveApp();
  }

  private async leaveApp(): Promise<void> {
    const { App } = await import('@capacitor/app');
    await App.minimizeApp();
  }
}
