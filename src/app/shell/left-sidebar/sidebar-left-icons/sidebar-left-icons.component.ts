/*
 * Takes what it shows through inputs and reports presses through outputs, without a service or
 * store of its own. The container that imports it does the acting, so a new kind of press needs an
 * output here and a handler there.
 */
import { Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuEntry } from '@core/navigation/navigation.models';
import { PortalConfig } from '@core/portals/portal.service';
import { Theme } from '@core/store/app-settings.models';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ModuleIconComponent } from '../module-icon/module-icon.component';

/** The menu as a strip of icons. */
@Component({
  selector: 'ov-sidebar-left-icons',
  imports: [IconComponent, ModuleIconComponent, RouterLink, TooltipDirective, TranslatePipe],
  templateUrl: './sidebar-left-icons.component.html',
  styleUrl: './sidebar-left-icons.component.scss',
})
export class SidebarLeftIconsComponent {
  readonly modules = input<MenuEntry[]>([]);
  readonly theme = input<Theme>();
  /**
   * The default holds only while nothing is bound. A bound undefined arrives as undefined, which
   * is falsy as well.
   */
  readonly showLabels = input<boolean | undefined>(false);
  readonly portalConfig = input<PortalConfig>();
  readonly selectedModule = input<number>();
  /**
   * Carries no value: a listener learns that a module was pressed, but not which.
   */
  readonly moduleClick = output<void>();
  readonly toggleCollapse = output<void>();
  readonly appIconClick = output<void>();
  readonly portalReturn = output<void>();
}
