/*
 * Connects the shell's stores and services to the two ends of the bar. Streams become signals
 * while the component is built, and clicks become dispatched actions or service calls. A handler
 * reads the signals as they stand at the click, so a value that hasn't arrived yet counts as
 * undefined or as its initial value.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ChatPopupService } from '@chat/chat-popup.service';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatPopupActions } from '@chat/store/chat.actions';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { PwaUpdateService } from '@core/pwa/pwa-update.service';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { NetworkStatusService } from '@core/services/network-status.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AlertsFacadeService } from '@shell/alerts/store/alerts-facade.service';
import { SidebarService, SidebarSide } from '@shell/layout/sidebar.service';
import { ToolbarLeftComponent } from './toolbar-left/toolbar-left.component';
import { ToolbarRightComponent } from './toolbar-right/toolbar-right.component';
import { ToolbarService } from './toolbar.service';

/** The bar above every page. */
@Component({
  selector: 'ov-toolbar',
  imports: [ToolbarLeftComponent, ToolbarRightComponent],
  templateUrl: './toolbar.component.html',
  styleUrl: './toolbar.component.scss',
})
export class ToolbarComponent {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly chat = inject(ChatFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly sidebars = inject(SidebarService);
  private readonly toolbar = inject(ToolbarService);
  private readonly pwaUpdate = inject(PwaUpdateService);

  /** The app's menu is the left one, not a bar of tabs. */
  readonly shouldShowSidebar = input(true);

  /**
   * `toSignal` needs an injection context, which field initialisers have, and it ends the
   * subscription with the component. The injected fields must stay above these lines, since
   * initialisers run from top to bottom.
   */
  protected readonly app = toSignal(this.appCore.getAppSettings());
  protected readonly menuButtonType = toSignal(this.toolbar.getMenuButtonType());
  /**
   * Without an initial value the signal could be undefined, which the plain boolean and number
   * inputs of the two ends don't accept.
   */
  protected readonly canGoBack = toSignal(this.history.canGoBack(), { initialValue: false });
  protected readonly alertsBadge = toSignal(inject(AlertsFacadeService).getBadgeNumber(), {
    initialValue: 0,
  });
  protected readonly loggedInUser = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly isOffline = toSignal(inject(NetworkStatusService).isOffline$, { initialValue: false });
  protected readonly updateAvailable = toSignal(this.pwaUpdate.updateAvailable$, { initialValue: false });

  /**
   * Undefined until the first answer, which `openChat` treats like false: an early click opens the
   * chat page.
   */
  private readonly usesChatPopup = toSignal(inject(ChatPopupService).usePopup());
  protected readonly chatBadge = toSignal(this.chat.getBadgeNumber(), { initialValue: 0 });
  protected readonly popupOpen = toSignal(this.chat.getPopupOpen(), { initialValue: false });
  /**
   * Both the app and the person must allow chat. While either is still unknown the result is
   * false, so chat isn't offered too early.
   */
  protected readonly canChat = computed(() => !!this.app()?.can_chat && !!this.loggedInUser()?.chat_enabled);

  protected useMenuButton(): void {
    // The assertion rests on the left end showing no button for an undefined type, so a click can
    // only come once the type is known.
    this.toolbar.handleMenuButtonClick(this.menuButtonType()!);
  }

  protected goBack(): void {
    this.history.back();
  }

  /**
   * Where the popup is in use the click toggles it, by the open state held in the chat store;
   * otherwise it goes to the chat page, and a second click doesn't close that.
   */
  protected openChat(): void {
    if (!this.usesChatPopup()) this.openUserPage(UserPagePath.chat);
    else this.chat.dispatch(this.popupOpen() ? ChatPopupActions.close() : ChatPopupActions.open());
  }

  protected openAlerts(): void {
    this.openUserPage(UserPagePath.alerts);
  }

  protected openUserMenu(): void {
    void this.sidebars.open(SidebarSide.Right);
  }

  protected update(): void {
    void this.pwaUpdate.updateApp();
  }

  /**
   * The page becomes the only segment given; the routing action has to supply whatever stands
   * before it.
   */
  private openUserPage(page: string): void {
    this.routing.dispatch(AppRoutingActions.goToAppUserPage({ urlSegments: [page] }));
  }
}
