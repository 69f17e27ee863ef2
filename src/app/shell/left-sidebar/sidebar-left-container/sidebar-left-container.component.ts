/*
 * Connects the left menu to the store and the services behind it. Facade streams come in as
 * signals for the template, and the handlers turn presses into actions or calls. The collapsed
 * state isn't held here: toggling dispatches an action, and `collapsed` reads the facade.
 */
import { afterNextRender, Component, ElementRef, inject, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BrandingService } from '@core/branding/branding.service';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { SidebarService, SidebarSide } from '@shell/layout/sidebar.service';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SidebarLeftIconsComponent } from '../sidebar-left-icons/sidebar-left-icons.component';
import { SidebarLeftListComponent } from '../sidebar-left-list/sidebar-left-list.component';

/** The app's modules, as the menu has room for them. */
@Component({
  selector: 'ov-sidebar-left-container',
  imports: [LoadingSpinnerComponent, SidebarLeftIconsComponent, SidebarLeftListComponent],
  templateUrl: './sidebar-left-container.component.html',
  styles: `
    :host {
      display: block;
      block-size: 100%;
    }

    ov-loading-spinner {
      --ov-primary-color: currentcolor;
    }
  `,
})
export class SidebarLeftContainerComponent {
  private readonly history = inject(NavigationHistoryService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * `afterNextRender` is called from an event handler, outside any injection context, and would
   * throw there without an injector handed to it.
   */
  private readonly injector = inject(Injector);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly sidebars = inject(SidebarService);

  /**
   * Undefined until the stream has emitted, like the other signals here that have no
   * `initialValue`.
   */
  protected readonly initialising = toSignal(this.navigation.getInitialising());
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly collapsed = toSignal(this.navigation.getLeftSidebarCollapsed());
  /**
   * Begins as an empty list, so it can be looped over before the store has answered.
   */
  protected readonly modules = toSignal(this.navigation.getMenuEntries(), { initialValue: [] });
  protected readonly selectedModule = toSignal(inject(AppRoutingFacadeService).getCurrentModuleId());
  protected readonly portalConfig = toSignal(this.navigation.getPortalConfig());
  protected readonly poweredByLogoShade = toSignal(inject(BrandingService).contentOnSidebarShade$, {
    initialValue: 'light',
  });

  /**
   * The close isn't awaited, so a menu that is still sliding in holds nothing up. If the menus'
   * code was never loaded, closing does nothing.
   */
  protected leavePage(): void {
    this.history.forget();
    void this.sidebars.close(SidebarSide.Left);
  }

  /**
   * Unlike `leavePage`, this leaves the history alone.
   */
  protected goHome(): void {
    this.navigation.dispatch(NavigationActions.appImageClicked());
    void this.sidebars.close(SidebarSide.Left);
  }

  protected openTerms(): void {
    this.navigation.dispatch(NavigationActions.openTermsAndConditions());
  }

  protected returnToPortal(): void {
    this.navigation.dispatch(NavigationActions.portalReturnClick());
  }

  /**
   * The callback runs once, after the next render, when the other form of the menu can be found in
   * the host. If no element there has `aria-expanded`, the focus stays where it is.
   */
  protected toggleCollapse(): void {
    this.navigation.dispatch(NavigationActions.toggleLeftSidebarCollapsed());
    // The pressed button has gone with the list or the icons. The focus goes on to the one that undoes it.
    afterNextRender(() => this.host.querySelector<HTMLElement>('[aria-expanded]')?.focus(), {
      injector: this.injector,
    });
  }
}
