/*
 * Lists the modules in a sheet and closes it with a result that tells the opener what to do next.
 * The sheet doesn't open the portal or the terms itself: it passes a flag to `dismiss`, and
 * TabbarComponent dispatches the matching action once the result arrives.
 */
import { Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { MenuEntry } from '@core/navigation/navigation.models';
import { PortalConfig } from '@core/portals/portal.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { ExperimentalSwitchComponent } from '@shell/display-switches/experimental-switch.component';
import { ModuleIconComponent } from '@shell/left-sidebar/module-icon/module-icon.component';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** What to open after the sheet; nothing when it was closed or has led to a module. */
export interface TabbarMoreResult {
  /**
   * The methods below set one flag at a time. Should both be set, the tab bar looks at `terms`
   * first and ignores `portal`.
   */
  portal?: boolean;
  terms?: boolean;
}

/** The whole menu, in a sheet above the tab bar. */
@Component({
  selector: 'ov-tabbar-more',
  imports: [ExperimentalSwitchComponent, IconComponent, ModuleIconComponent, RouterLink, TranslatePipe],
  templateUrl: './tabbar-more.component.html',
  styleUrl: './tabbar-more.component.scss',
})
export class TabbarMoreComponent {
  private readonly history = inject(NavigationHistoryService);
  protected readonly dismiss = injectCloseDialog<TabbarMoreResult>();

  readonly modules = input<MenuEntry[]>([]);
  readonly selectedModuleId = input<number>();
  readonly portalConfig = input<PortalConfig>();

  /**
   * For links that lead to a module: the history is forgotten, and the empty result makes the tab
   * bar dispatch nothing.
   */
  protected leavePage(): void {
    this.history.forget();
    this.dismiss();
  }

  protected returnToPortal(): void {
    this.dismiss({ portal: true });
  }

  protected openTerms(): void {
    this.dismiss({ terms: true });
  }
}
