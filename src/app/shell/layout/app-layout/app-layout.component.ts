/*
 * Gathers store state as signals and derives from them which parts of the frame are due: menus,
 * tab bar, toolbar and banner. A second group of signals governs when the code of those parts is
 * loaded, each pairing a condition with an import through latePart. Some conditions wait for the
 * first page, others for the moment the part is wanted, and the menus for whichever comes first.
 * The layout also tells the navigation store when it is created and destroyed.
 */
import { Component, computed, CUSTOM_ELEMENTS_SCHEMA, inject, OnDestroy, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { IonSplitPane } from '@ionic/angular/ion-split-pane';
import { TranslatePipe } from '@ngx-translate/core';
import { from } from 'rxjs';
import { ChatPopupComponent } from '@chat/chat-popup/chat-popup.component';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { PrivacyEnum } from '@core/api-model/app.enums';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { Breakpoints } from '@core/services/breakpoint.service';
import { WindowToken } from '@core/services/window.token';
import { TitleService } from '@core/routing/title.service';
import { FirstPageService } from '@core/startup/first-page.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CookieBannerComponent } from '@shell/banner/cookie-banner/cookie-banner.component';
import { GlobalMessageBannerComponent } from '@shell/banner/global-message-banner/global-message-banner.component';
import { BannerFacadeService } from '@shell/banner/store/banner-facade.service';
import { BannerActions } from '@shell/banner/store/banner.actions';
import { SidebarLeftContainerComponent } from '@shell/left-sidebar/sidebar-left-container/sidebar-left-container.component';
import { NotificationsComponent } from '@shell/notifications/toast-stack/notifications.component';
import { SidebarRightComponent } from '@shell/right-sidebar/sidebar-right.component';
import { TabbarComponent } from '@shell/tabbar/tabbar.component';
import { ToolbarComponent } from '@shell/toolbar/toolbar.component';
import { latePart } from '@ui/frame/late-part';
import { SidebarService } from '../sidebar.service';

/** The frame around every page of an app: menus, toolbar and notices. */
@Component({
  selector: 'ov-app-layout',
  imports: [
    ChatPopupComponent,
    CookieBannerComponent,
    GlobalMessageBannerComponent,
    IonSplitPane,
    NotificationsComponent,
    RouterOutlet,
    SidebarLeftContainerComponent,
    SidebarRightComponent,
    TabbarComponent,
    ToolbarComponent,
    TranslatePipe,
  ],
  // For `ion-menu`: its code comes later, with the `SidebarService`, and reads attributes only.
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './app-layout.component.html',
  styleUrl: './app-layout.component.scss',
  // Not on the box behind the page: the menus' elements take its `style` away.
  host: { '[style.--background-picture]': 'backgroundImage()' },
})
export class AppLayoutComponent implements OnDestroy {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly banners = inject(BannerFacadeService);
  private readonly navigation = inject(NavigationFacadeService);
  private readonly sidebars = inject(SidebarService);

  private readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  /**
   * False until the promise resolves, then true for good. Several late parts below use it to stay
   * out of the first page's way.
   */
  private readonly hasFirstPage = toSignal(from(inject(FirstPageService).shown.then(() => true)), {
    initialValue: false,
  });
  private readonly hasAccess = toSignal(this.authentication.hasAppAccess());
  private readonly isPasscodeRequired = toSignal(this.authentication.isPasscodeRequired());
  private readonly hasTabbar = toSignal(this.navigation.getShouldDisplayTabbar());
  private readonly isLoadingModules = toSignal(this.navigation.getInitialising());
  /**
   * The empty start value lets hasLeftMenu read the length before the store has given any modules.
   */
  private readonly modules = toSignal(this.navigation.getModules(), { initialValue: [] });
  private readonly portal = toSignal(this.navigation.getPortalConfig());

  protected readonly banner = toSignal(this.banners.getGlobalBannerConfig());
  /**
   * With requireSync the stream has to give a value on subscription, or toSignal throws. In return
   * the signal is never undefined before a first value, and can serve directly as the condition
   * for loading the popup.
   */
  protected readonly isChatPopupOpen = toSignal(inject(ChatFacadeService).getPopupOpen(), {
    requireSync: true,
  });
  protected readonly isCollapsed = toSignal(this.navigation.getLeftSidebarCollapsed());
  protected readonly language = toSignal(inject(I18nService).language$);
  protected readonly openPage = inject(TitleService).openPage;
  protected readonly shouldShowToolbar = toSignal(this.navigation.getShouldDisplayToolbar());
  /**
   * Tab bar and sidebar exclude each other. Until the store has answered, undefined counts as no
   * tab bar.
   */
  protected readonly shouldShowSidebar = computed(() => !this.hasTabbar());
  /**
   * Access matters here but not in shouldShowSidebar, so an app with a tab bar shows neither to
   * somebody without access.
   */
  protected readonly shouldShowTabbar = computed(() => !!this.hasTabbar() && !!this.hasAccess());

  /** A menu is of no use with one entry. While its entries are loading it keeps its place. */
  protected readonly hasLeftMenu = computed(
    () =>
      this.shouldShowSidebar() &&
      (this.app()?.privacy === PrivacyEnum.Public || this.hasAccess()) &&
      (this.modules().length > 1 || !!this.portal() || (this.isLoadingModules() && this.hasAccess())),
  );
  /**
   * A public app offers this menu without access too, but a passcode that is still required hides
   * it in both cases.
   */
  protected readonly hasRightMenu = computed(
    () => (this.app()?.privacy === PrivacyEnum.Public || !!this.hasAccess()) && !this.isPasscodeRequired(),
  );

  /**
   * The width is measured once, as a start value; resizing the window later doesn't change it from
   * here.
   */
  protected readonly showsLeftMenu = signal(inject(WindowToken).innerWidth >= Breakpoints.ExtraLarge);
  protected readonly showsRightMenu = signal(false);

  /**
   * An earlier dismissal counts only while the banner is dismissable: with hasDismissed true but
   * dismissable false, it is shown again.
   */
  protected readonly shouldShowBanner = computed(() => {
    const banner = this.banner();
    return !!this.hasAccess() && !!banner?.enabled && !(banner.dismissable && banner.hasDismissed);
  });

  // What nobody sees at first is loaded after the first page.
  protected readonly hasLoadedLeftMenu = latePart(
    computed(() => this.hasFirstPage() || this.showsLeftMenu()),
    () =>
      Promise.all([
        this.sidebars.load(),
        import('@shell/left-sidebar/sidebar-left-container/sidebar-left-container.component'),
      ]),
  );
  /**
   * Opening the menu before the first page is there loads it at once, without waiting.
   */
  protected readonly hasLoadedRightMenu = latePart(
    computed(() => this.hasFirstPage() || this.showsRightMenu()),
    () => import('@shell/right-sidebar/sidebar-right.component'),
  );
  protected readonly hasLoadedCookieBanner = latePart(
    this.hasFirstPage,
    () => import('@shell/banner/cookie-banner/cookie-banner.component'),
  );
  /**
   * Needs both, where the menus need either: a banner that is due still waits for the first page,
   * and one that isn't due is not fetched at all.
   */
  protected readonly hasLoadedBanner = latePart(
    computed(() => this.hasFirstPage() && this.shouldShowBanner()),
    () => import('@shell/banner/global-message-banner/global-message-banner.component'),
  );
  /**
   * Waits for the popup to be opened and not for the first page, so somebody who never opens it
   * doesn't cause this import here.
   */
  protected readonly hasLoadedChatPopup = latePart(
    this.isChatPopupOpen,
    () => import('@chat/chat-popup/chat-popup.component'),
  );
  /**
   * Part of the frame from the start, so it is loaded as soon as it is due, even before the first
   * page.
   */
  protected readonly hasLoadedTabbar = latePart(
    this.shouldShowTabbar,
    () => import('@shell/tabbar/tabbar.component'),
  );

  /**
   * JSON.stringify puts the address in quotes and escapes any quotes inside, so a space or bracket
   * can't end the url() early: a.png gives url("a.png?d=1920x1080"). Without a picture there is no
   * url() at all.
   */
  protected readonly backgroundImage = computed(() => {
    const image = this.app()?.theme.background_image;
    return image && `url(${JSON.stringify(`${image}?d=1920x1080`)})`;
  });

  constructor() {
    // Paired with destroyed in ngOnDestroy, so the navigation store can tell whether the frame is
    // there.
    this.navigation.dispatch(NavigationActions.created());
  }

  ngOnDestroy(): void {
    this.navigation.dispatch(NavigationActions.destroyed());
  }

  protected dismissBanner(): void {
    // Hides nothing by itself: shouldShowBanner turns false once the banner's config comes back
    // with hasDismissed set.
    this.banners.dispatch(BannerActions.dismissGlobalBanner());
  }
}
