/*
 * Decides what the toolbar's first button is for and carries out its click. The type follows from
 * the navigation store, and the caller hands it back on a click, so this service keeps no copy of
 * it. Each type has its own way out: a sidebar, a core action or a navigation action.
 */
import { inject, Injectable } from '@angular/core';
import { combineLatest, distinctUntilChanged, filter, map, Observable, switchMap } from 'rxjs';
import { EnumValue } from '@core/api-model/enum';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { SidebarService, SidebarSide } from '@shell/layout/sidebar.service';

/** What the toolbar's first button opens: the menu, the home module, or the portal that somebody came from. */
export const MenuButtonType = { Menu: 'menu', Home: 'home', Apps: 'apps' } as const;
export type MenuButtonType = EnumValue<typeof MenuButtonType>;

@Injectable({ providedIn: 'root' })
export class ToolbarService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly sidebars = inject(SidebarService);

  /** Nothing before the app's modules are known. */
  getMenuButtonType(): Observable<MenuButtonType> {
    // The strict comparison holds back any state other than a plain false. A later true is
    // filtered out as well, so the inner stream goes on with the store's values until the next
    // false replaces it.
    return this.navigation.getInitialising().pipe(
      filter((initialising) => initialising === false),
      switchMap(() => combineLatest([this.navigation.getModules(), this.navigation.getPortalConfig()])),
      map(([modules, portal]) => {
        // A menu is worth opening from two modules up, and then it wins over a portal. With one
        // module or none, a portal config gives `Apps` and its absence `Home`.
        if (modules.length > 1) return MenuButtonType.Menu;
        return portal ? MenuButtonType.Apps : MenuButtonType.Home;
      }),
      distinctUntilChanged(),
    );
  }

  /**
   * The last branch takes whatever is neither `Menu` nor `Home`, so a new type would act as a
   * return to the portal unless it gets a branch.
   */
  handleMenuButtonClick(type: MenuButtonType): void {
    if (type === MenuButtonType.Menu) void this.sidebars.open(SidebarSide.Left);
    else if (type === MenuButtonType.Home) this.appCore.dispatch(AppCoreActions.navigateHome());
    else this.navigation.dispatch(NavigationActions.portalReturnClick());
  }
}
