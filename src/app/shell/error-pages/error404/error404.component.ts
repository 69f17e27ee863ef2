import { Location } from '@angular/common';
import { Component, computed, effect, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AnimationComponent } from '@ui/frame/animation/animation.component';

@Component({
  selector: 'ov-error404',
  imports: [AnimationComponent, TranslatePipe],
  templateUrl: './error404.component.html',
  styleUrl: './error404.component.scss',
})
export class Error404Component {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly router = inject(Router);

  /** The address of a page that exists, but couldn't be loaded. */
  protected readonly failedUrl = computed(
    () => getNavigationInfo(this.router.lastSuccessfulNavigation()).failedUrl,
  );

  constructor() {
    const location = inject(Location);
    effect(() => {
      // Each attempt that fails leads here anew, and so to this page's own address.
      this.router.lastSuccessfulNavigation();
      // A reload, and the way back from another page, ask for the failed one again.
      const failedUrl = this.failedUrl();
      if (failedUrl) location.replaceState(failedUrl, '', location.getState());
    });
  }

  protected tryAgain(): void {
    this.history.forget();
    void this.router.navigateByUrl(this.failedUrl()!, { replaceUrl: true });
  }

  protected goHome(): void {
    this.appCore.dispatch(AppCoreActions.navigateHome());
  }
}
