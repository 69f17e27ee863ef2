/*
 * Takes the menu's entries and settings as inputs and passes presses on as outputs, much like the
 * strip of icons, so that the container can serve both from the same signals and handlers. It adds
 * the logo's inputs and an output for the terms. The provider's address is the one thing it
 * fetches itself.
 */
import { Component, inject, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentShade } from '@core/branding/branding.service';
import { MenuEntry } from '@core/navigation/navigation.models';
import { PortalConfig } from '@core/portals/portal.service';
import { EnvironmentService } from '@core/services/environment.service';
import { Theme } from '@core/store/app-settings.models';
import { ExperimentalSwitchComponent } from '@shell/display-switches/experimental-switch.component';
import { BannerAdComponent } from '@ui/adverts/banner-ad.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PoweredByLogoComponent } from '@ui/frame/powered-by-logo/powered-by-logo.component';
import { ModuleIconComponent } from '../module-icon/module-icon.component';

/** The menu in full width. */
@Component({
  selector: 'ov-sidebar-left-list',
  imports: [
    BannerAdComponent,
    ExperimentalSwitchComponent,
    IconComponent,
    ModuleIconComponent,
    PoweredByLogoComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './sidebar-left-list.component.html',
  styleUrl: './sidebar-left-list.component.scss',
})
export class SidebarLeftListComponent {
  readonly modules = input<MenuEntry[]>([]);
  readonly theme = input<Theme>();
  readonly showPoweredByLogo = input<boolean>();
  readonly poweredByLogoShade = input<ContentShade>();
  readonly portalConfig = input<PortalConfig>();
  /**
   * Undefined when the parent has no id to give, so a current entry can't be taken for granted.
   */
  readonly selectedModule = input<number>();
  readonly moduleClick = output<void>();
  readonly toggleCollapse = output<void>();
  readonly appBannerClick = output<void>();
  readonly portalReturn = output<void>();
  /**
   * Only asks for the dialog. Opening it is up to the listener.
   */
  readonly openTosDialog = output<void>();

  /**
   * Read once at creation, as a plain value and not a signal.
   */
  protected readonly providerUrl = inject(EnvironmentService).PROVIDER_URL;
}
