import { Component, computed, effect, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { EMPTY, filter, map, switchMap } from 'rxjs';
import { FocusService } from '@core/focus/focus.service';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { pathSegments } from '@core/routing/path-segments';
import { RouteParam } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { TitleService } from '@core/routing/title.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { AppLayoutComponent } from '../app-layout/app-layout.component';
import { SidebarService } from '../sidebar.service';

/** One event app: its layout as soon as it is open, and what happens around every change of page. */
@Component({
  selector: 'ov-app-page',
  imports: [AppLayoutComponent, LoadingSpinnerComponent],
  template: `
    @if (isLoading()) {
      <ov-loading-spinner />
    } @else {
      <ov-app-layout />
    }
  `,
})
export class AppPageComponent {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly focus = inject(FocusService);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly router = inject(Router);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly sidebars = inject(SidebarService);

  private readonly appInitialising = toSignal(this.appCore.getAppInitialising());
  private readonly openApp = toSignal(this.appCore.getAppName());
  private readonly shownApp = toSignal(
    inject(ActivatedRoute).params.pipe(map((params): string => params[RouteParam.appName])),
  );

  /** On the way to another app the store holds that app already, which this one's pages must not see. */
  protected readonly isLoading = computed(() => this.appInitialising() || this.openApp() !== this.shownApp());

  private readonly navigationEnd$ = this.router.events.pipe(
    filter((event) => event instanceof NavigationEnd),
    takeUntilDestroyed(),
  );

  constructor() {
    this.openHomeModule();
    this.returnAfterFailedSwitch();
    this.focusMainContent();
    inject(TitleService).initialise();
  }

  /** The app's bare address leads to its home module, and to another one if that turns out to be missing. */
  private openHomeModule(): void {
    this.navigationEnd$
      .pipe(
        switchMap(({ urlAfterRedirects }) =>
          pathSegments(urlAfterRedirects).length === 1 ? this.navigation.getHomeModuleId() : EMPTY,
        ),
        filter((id) => id !== undefined),
      )
      .subscribe((id) => {
        const command = { urlSegments: [id], extras: { replaceUrl: true } };
        this.routing.dispatch(AppRoutingActions.goToAppModule(command));
      });
  }

  /** A link into another app can be given up when that app is open already. This one is opened again then. */
  private returnAfterFailedSwitch(): void {
    effect(() => {
      const appName = this.shownApp();
      if (appName && this.openApp() !== appName && !this.router.currentNavigation())
        this.appCore.dispatch(AppCoreActions.initialiseApp({ appName }));
    });
  }

  private focusMainContent(): void {
    let path: string | undefined;
    this.navigationEnd$.subscribe(async ({ urlAfterRedirects }) => {
      const former = path;
      [path] = urlAfterRedirects.split('?', 1);
      const navigation = this.router.currentNavigation();
      // A page that writes its state into its address leaves the focus where it is, and so does one of its tabs.
      if (getNavigationInfo(navigation).isTab || (path === former && navigation?.extras.replaceUrl)) return;
      let { root: page } = this.router.routerState.snapshot;
      while (page.firstChild) page = page.firstChild;
      if (!page.data['focusMainOnNavigate']) return;
      const pressed = document.activeElement;
      await this.sidebars.whenUncovered();
      // The page may have led to a field or row of its own already.
      const ownPlace = document.activeElement === pressed ? 'main :read-write' : 'main *';
      if (!document.activeElement?.matches(ownPlace)) this.focus.focusElementBySelector('main.app__body');
    });
  }
}
