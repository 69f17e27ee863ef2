/*
 * Offers the menus as observables and decides which bars are drawn. Plain state comes from the
 * store through NavigationSelectors, and the entry lists join it with the open app's name to give
 * each module an address. Whether a bar is shown follows from the app's settings together with
 * access or screen width. The sidebar is the exact opposite of the tab bar, so a change to the one
 * rule moves both.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { combineLatest, delay, distinctUntilChanged, map, Observable, of, switchMap } from 'rxjs';
import { MenuStyleEnum } from '@core/api-model/menu-settings.enums';
import { isOpenToGuests } from '@core/login/guest-access';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { Module } from '@core/modules/module.models';
import { ModuleService } from '@core/modules/module.service';
import { PortalConfig, PortalService } from '@core/portals/portal.service';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { MenuEntry } from '../navigation.models';
import { NavigationSelectors } from './navigation.selectors';

/** How long the left menu takes to change its width. */
const COLLAPSE_MS = 400;

/** The open app's menus, and which of them are drawn. */
@Injectable({ providedIn: 'root' })
export class NavigationFacadeService {
  private readonly store = inject(Store);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly moduleService = inject(ModuleService);
  private readonly portals = inject(PortalService);

  getModules(): Observable<Module[]> {
    return this.store.select(NavigationSelectors.modules);
  }

  getHomeModuleId(): Observable<number | undefined> {
    return this.store.select(NavigationSelectors.homeModuleId);
  }

  getInitialising(): Observable<boolean | undefined> {
    return this.store.select(NavigationSelectors.initialising);
  }

  getLeftSidebarCollapsed(): Observable<boolean> {
    return this.store.select(NavigationSelectors.leftSidebarCollapsed);
  }

  /** The same after the menu's animation, for pages that lay themselves out by the room they have. */
  getLeftSidebarCollapseComplete(): Observable<boolean> {
    // The first value is delayed as well, so a new subscriber hears nothing for 400 ms. Quick
    // changes aren't merged: each arrives later by the same time.
    return this.getLeftSidebarCollapsed().pipe(delay(COLLAPSE_MS));
  }

  getTabbarModules(): Observable<Module[]> {
    return this.store.select(NavigationSelectors.tabbarModules);
  }

  getMenuEntries(): Observable<MenuEntry[]> {
    return this.withAddresses(this.getModules());
  }

  getTabbarEntries(): Observable<MenuEntry[]> {
    return this.withAddresses(this.getTabbarModules());
  }

  /** The app from whose portal page somebody has come into the open one. */
  getPortalConfig(): Observable<PortalConfig | undefined> {
    // The config is looked up when the app's name is emitted, not watched. It therefore has to be
    // set before the app opens, as DeeplinkService does ahead of its navigation.
    return this.appCore
      .getAppName()
      .pipe(map((appName) => (appName ? this.portals.getPortalConfigForApp(appName) : undefined)));
  }

  getShouldDisplayToolbar(): Observable<boolean> {
    // An app that is open to guests shows the toolbar to everybody, others only to those with
    // access. While there are no settings, access alone decides.
    return combineLatest([this.appCore.getAppSettings(), this.authentication.hasAppAccess()]).pipe(
      map(([app, hasAccess]) => (!!app && isOpenToGuests(app)) || hasAccess),
      distinctUntilChanged(),
    );
  }

  getShouldDisplayTabbar(): Observable<boolean> {
    // The tab bar needs both the Tabbar style and a width of at most Breakpoints.Medium, so a wide
    // screen gets the sidebar even in that style. The first distinctUntilChanged keeps the width
    // subscription alive when settings change but the style doesn't; the second drops repeated
    // results.
    return this.appCore.getAppSettings().pipe(
      map((app) => app?.menu_settings?.menu_style === MenuStyleEnum.Tabbar),
      distinctUntilChanged(),
      switchMap((hasTabs) =>
        hasTabs ? this.breakpoints.is(({ width }) => width <= Breakpoints.Medium) : of(false),
      ),
      distinctUntilChanged(),
    );
  }

  getShouldDisplaySidebbar(): Observable<boolean> {
    return this.getShouldDisplayTabbar().pipe(map((hasTabbar) => !hasTabbar));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }

  private withAddresses(modules$: Observable<Module[]>): Observable<MenuEntry[]> {
    // Recalculates when either the modules or the open app change. For app 'demo' and module 5 the
    // commands are '/', 'demo', the module path, 5 and the page of its type; a type without a page
    // ends at the id. The spread makes copies, so the modules held in the store stay unaltered.
    return combineLatest([modules$, this.appCore.getAppName()]).pipe(
      map(([modules, appName]) =>
        modules.map((module) => ({
          ...module,
          routeCommands: ['/', appName ?? '', ...this.moduleService.getRouterCommandsForModule(module)],
        })),
      ),
    );
  }
}
