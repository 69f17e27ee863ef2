import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { IonMenu } from '@ionic/angular/ion-menu';
import { IonSplitPane } from '@ionic/angular/ion-split-pane';
import { TranslatePipe } from '@ngx-translate/core';
import { I18nService } from '@core/i18n/i18n.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { Module } from '@core/services/module.models';
import { ModuleService } from '@core/services/module.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { BannerActions } from '@shell/banner/banner.actions';
import { BannerFacadeService } from '@shell/banner/banner-facade.service';
import { CookieBannerComponent } from '@shell/banner/cookie-banner/cookie-banner.component';
import { GlobalMessageBannerComponent } from '@shell/banner/global-message-banner/global-message-banner.component';
import { NavigationFacadeService } from '@shell/navigation/navigation-facade.service';
import { NotificationsComponent } from '@shell/notifications/toast-stack/notifications.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { SidebarService, SidebarSide } from '../sidebar.service';

/** The frame around every page of an app: menu, toolbar and notices. */
@Component({
  selector: 'ov-app-layout',
  imports: [
    CookieBannerComponent,
    GlobalMessageBannerComponent,
    IconComponent,
    IonMenu,
    IonSplitPane,
    NotificationsComponent,
    RouterLink,
    RouterLinkActive,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './app-layout.component.html',
  styleUrl: './app-layout.component.scss',
})
export class AppLayoutComponent {
  private readonly banners = inject(BannerFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly moduleService = inject(ModuleService);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly sidebars = inject(SidebarService);

  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly canGoBack = toSignal(this.history.canGoBack());
  protected readonly globalBanner = toSignal(this.banners.getGlobalBannerConfig());
  protected readonly language = toSignal(inject(I18nService).language$);
  protected readonly shouldShowToolbar = toSignal(this.navigation.getShouldDisplayToolbar());
  protected readonly shouldShowSidebar = toSignal(this.navigation.getShouldDisplaySidebbar(), {
    initialValue: true,
  });

  private readonly modules = toSignal(this.navigation.getModules(), { initialValue: [] });
  protected readonly menu = computed(() =>
    this.modules().map((module) => ({ module, link: this.getLink(module) })),
  );

  protected openMenu(): void {
    void this.sidebars.open(SidebarSide.Left);
  }

  protected leavePage(): void {
    this.history.forget();
    void this.sidebars.close(SidebarSide.Left);
  }

  protected dismissBanner(): void {
    this.banners.dispatch(BannerActions.dismissGlobalBanner());
  }

  protected goBack(): void {
    this.history.back();
  }

  private getLink(module: Module): (string | number)[] {
    return ['/', this.app()?.url_name ?? '', ...this.moduleService.getRouterCommandsForModule(module)];
  }
}
