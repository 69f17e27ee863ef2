import { inject, Injectable } from '@angular/core';
import { NavigationExtras, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { OverlayService } from '@core/dialogs/overlay.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { RoutePath } from '../route-paths';
import { AppRoutingFacadeService } from './app-routing-facade.service';
import { AppRoutingActions, RoutingCommand } from './app-routing.actions';

/** Runs the routing commands. */
@Injectable()
export class AppRoutingEffects {
  private readonly actions$ = inject(Actions);
  private readonly router = inject(Router);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly overlays = inject(OverlayService);

  readonly goToAppModule$ = this.goBelowApp(AppRoutingActions.goToAppModule, () => [RoutePath.module]);
  readonly goToAppModulePage$ = this.goBelowApp(AppRoutingActions.goToAppModulePage, () => [
    RoutePath.module,
    currentValue(this.routing.getCurrentModuleId()),
  ]);
  readonly goToAppPage$ = this.goBelowApp(AppRoutingActions.goToAppPage, () => []);
  readonly goToAppUserPage$ = this.goBelowApp(AppRoutingActions.goToAppUserPage, () => [RoutePath.user]);

  readonly goToPage$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AppRoutingActions.goToPage),
        tap((command) => {
          this.goToPage(command);
          // A page that writes its state into its address goes nowhere.
          if (!command.extras?.replaceUrl) this.overlays.closePageOverlays();
        }),
      ),
    { dispatch: false },
  );

  /** Leads nowhere while no app is open, or no module whose page it is. */
  private goBelowApp(
    command:
      | typeof AppRoutingActions.goToAppModule
      | typeof AppRoutingActions.goToAppModulePage
      | typeof AppRoutingActions.goToAppPage
      | typeof AppRoutingActions.goToAppUserPage,
    getPath: () => (string | number | undefined)[],
  ) {
    return createEffect(
      () =>
        this.actions$.pipe(
          ofType(command),
          tap(({ urlSegments, extras }) => {
            const path = [currentValue(this.appCore.getAppName()), ...getPath()];
            if (path.every((segment) => segment !== undefined))
              this.navigate([...path, ...urlSegments], extras);
          }),
        ),
      { dispatch: false },
    );
  }

  private goToPage({ urlSegments: [first = '', ...rest], extras }: RoutingCommand): void {
    // The first segment may be a whole address that was kept for later, with its query and fragment.
    const { root, queryParams, fragment } = this.router.parseUrl(`/${first}`.replace(/^\/+/, '/'));
    const path = root.children['primary']?.segments.map((segment) => segment.path) ?? [];
    this.navigate([...path, ...rest.filter((segment) => segment !== '')], {
      ...extras,
      queryParams: { ...queryParams, ...extras?.queryParams },
      fragment: extras?.fragment ?? fragment ?? undefined,
    });
  }

  private navigate(segments: (string | number)[], extras?: NavigationExtras): void {
    // A navigation that takes the place of an unfinished one also takes its place in the browser's history;
    // otherwise Back would lead to an address that forwards here again.
    const replaceUrl = this.router.currentNavigation()?.extras.replaceUrl;
    void this.router.navigate(['/', ...segments], { replaceUrl, ...extras });
  }
}
