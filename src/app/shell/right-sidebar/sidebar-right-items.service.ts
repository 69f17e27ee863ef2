/*
 * Builds the entries of the user menu from the app's settings, the person, what is visible to them
 * and whether the client can be installed. These sources are combined into one stream, and each
 * new combination builds the full list anew, after which the entries that don't apply are dropped.
 * An entry either names a user page or brings its own click handler. The handlers dispatch actions
 * or call services; those that move the keyboard focus wait for the menu to close.
 */
import { inject, Injectable } from '@angular/core';
import { combineLatest, map, Observable, of, startWith, switchMap } from 'rxjs';
import { TosDialogService } from '@auth/terms/tos-dialog.service';
import { FocusService } from '@core/focus/focus.service';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { PwaInstallService } from '@core/pwa/pwa-install.service';
import { AppPagePath, RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppSettings } from '@core/store/app-settings.models';
import { PeopleVisibility } from '@people/people.models';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { BannerActions } from '@shell/banner/store/banner.actions';
import { LanguageSelectionService } from '@shell/display-switches/language-selection.service';
import { SidebarService } from '@shell/layout/sidebar.service';

/** An entry of the user menu. */
export interface RightSidebarItem {
  icon: string;
  translateKey: string;
  /** Its kind, and a part of the classes that an organiser's style sheet can address. */
  className: string;
  /** The user page that it opens. Entries without one have `onClick`. */
  page?: string;
  onClick?: () => void;
}

/**
 * What the entries depend on. The device, the languages and the container are not part of it: they
 * are read while the list is built, so a change in them shows with the next emission.
 */
interface RightSidebarData {
  app?: AppSettings;
  /** Nobody while signed out. */
  person?: AuthenticatedPerson;
  /**
   * Undefined while signed out and until it has arrived.
   */
  visibility?: PeopleVisibility;
  canInstall: boolean;
}

@Injectable({ providedIn: 'root' })
export class SidebarRightItemsService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly container = inject(ContainerService);
  private readonly device = inject(DeviceService);
  private readonly focus = inject(FocusService);
  private readonly i18n = inject(I18nService);
  private readonly install = inject(PwaInstallService);
  private readonly languageSelection = inject(LanguageSelectionService);
  private readonly people = inject(PeopleFacadeService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly sidebars = inject(SidebarService);
  private readonly tosDialog = inject(TosDialogService);

  /** What the open app offers to whoever uses it now. */
  getRightSidebarItems(): Observable<RightSidebarItem[]> {
    // An undefined isShown hides the entry just as false does, which lets the conditions below end
    // in a missing setting.
    return this.getRightSidebarData().pipe(
      map((data) => this.createItems(data).filter(({ isShown }) => isShown)),
    );
  }

  private async chooseLanguage(): Promise<void> {
    // Closing the dialog without a choice leaves the language as it is.
    const languageCode = await this.languageSelection.showLanguageSelectionDialog();
    if (languageCode) this.appCore.dispatch(NavigationActions.loadLanguage({ languageCode }));
  }

  /** For what takes the keyboard: the closing menu gives it back first. */
  private afterMenu(open: () => unknown): void {
    // Without the wait, the closing menu would take the focus back from what has just been opened.
    void this.sidebars.whenUncovered().then(open);
  }

  private getRightSidebarData(): Observable<RightSidebarData> {
    // Subscribed to twice, directly and through visibility$, so one change of person can give two
    // lists in a row.
    const person$ = this.authentication.getAuthenticatedPerson();
    // Starting with undefined lets the menu appear before the visibility has arrived, as
    // combineLatest holds everything back until each source has emitted. On a change of person,
    // switchMap drops the answer meant for the previous one.
    const visibility$ = person$.pipe(
      switchMap((person) =>
        person ? this.people.getVisibility().pipe(startWith(undefined)) : of(undefined),
      ),
    );
    return combineLatest({
      app: this.appCore.getAppSettings(),
      person: person$,
      visibility: visibility$,
      canInstall: this.install.canInstall$,
    });
  }

  /**
   * The order of the array is the order of the menu. Entries that exclude each other, such as
   * login and profile, are both listed, and isShown picks between them.
   */
  private createItems({
    app,
    person,
    visibility,
    canInstall,
  }: RightSidebarData): (RightSidebarItem & { isShown?: boolean })[] {
    const isSignedIn = !!person;
    // Needs a person as well as the setting: a visitor to an app with badges enabled gets neither
    // badge entry. The badge itself also disappears when the visibility says false, while an
    // undefined visibility keeps it, so it may show briefly until the answer arrives.
    const hasBadges = isSignedIn && app?.badges_enabled;
    // Decides between the two cookie entries, of which exactly one is shown: the notice on iOS,
    // the customisation elsewhere.
    const isIos = this.device.isIos();
    return [
      {
        icon: 'today',
        translateKey: 'APP_SIDEBAR_RIGHT_MY_SCHEDULE',
        className: 'schedule',
        page: UserPagePath.personalAgenda,
        isShown: isSignedIn,
      },
      {
        icon: 'bookmark',
        translateKey: 'APP_SIDEBAR_RIGHT_NOTES',
        className: 'notes',
        page: UserPagePath.notes,
        isShown: isSignedIn,
      },
      {
        icon: 'groups',
        translateKey: 'APP_SIDEBAR_RIGHT_MEETINGS',
        className: 'meetings',
        page: UserPagePath.meetings,
        isShown: app?.mbookings_enabled && person?.meeting_booking_enabled && person.meeting_booking_allowed,
      },
      {
        icon: 'recent_actors',
        translateKey: 'APP_SIDEBAR_RIGHT_BUSINESS_CARDS',
        className: 'business-cards',
        page: UserPagePath.businessCards,
        isShown: person?.business_cards_enabled && person.can_exchange_business_cards,
      },
      {
        icon: 'badge',
        translateKey: 'APP_SIDEBAR_RIGHT_BADGE_CONTACTS',
        className: 'badge-contacts',
        page: UserPagePath.badgeContacts,
        isShown: hasBadges,
      },
      {
        icon: 'list',
        translateKey: 'APP_SIDEBAR_RIGHT_MY_SURVEYS',
        className: 'surveys',
        page: UserPagePath.surveys,
        isShown: isSignedIn,
      },
      {
        icon: 'qr_code_2',
        translateKey: 'APP_SIDEBAR_RIGHT_MY_BADGE',
        className: 'badge',
        page: UserPagePath.badge,
        isShown: hasBadges && visibility?.badge !== false,
      },
      {
        icon: 'person',
        translateKey: 'APP_SIDEBAR_RIGHT_LOGIN',
        className: 'login',
        // Login is a page of the app rather than a user page, so it needs a handler instead of
        // `page`.
        onClick: () =>
          this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] })),
        isShown: !isSignedIn,
      },
      {
        icon: 'person',
        translateKey: 'APP_SIDEBAR_RIGHT_MY_PROFILE',
        className: 'profile',
        page: UserPagePath.profile,
        isShown: isSignedIn,
      },
      {
        icon: 'download',
        translateKey: 'APP_SIDEBAR_RIGHT_INSTALL',
        className: 'install',
        // Offered while canInstall is true; the stream takes the entry away again when that
        // changes.
        onClick: () => this.install.promptDownload(),
        isShown: canInstall,
      },
      {
        icon: 'settings',
        translateKey: 'APP_SIDEBAR_RIGHT_ACCOUNT',
        className: 'account',
        page: UserPagePath.account,
        isShown: isSignedIn,
      },
      {
        icon: 'apps',
        translateKey: 'APP_SIDEBAR_RIGHT_CONTAINER',
        className: 'container',
        onClick: () => {
          // The app is reset before the container page is asked for, so the navigation starts from
          // the reset state.
          this.container.resetApp();
          this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [AppPagePath.container] }));
        },
        isShown: !!app && this.container.isRunningInContainer(app.url_name),
      },
      {
        icon: 'language',
        translateKey: 'APP_SIDEBAR_RIGHT_CHANGE_LANGUAGE',
        className: 'language',
        // Nothing waits for the choice, hence the void.
        onClick: () => void this.chooseLanguage(),
        isShown: this.i18n.languages.length > 1,
      },
      {
        icon: 'policy',
        translateKey: 'APP_SIDEBAR_RIGHT_COOKIE_CONSENT',
        className: 'cookie-consent',
        onClick: () => {
          // The banner is asked for at once, but its heading gets the focus after the menu has
          // closed. The selector has to match the banner's markup.
          this.appCore.dispatch(BannerActions.showCookiesCustomisation({ show: true }));
          this.afterMenu(() => this.focus.focusElementBySelector('ov-cookie-customisation-banner h2'));
        },
        isShown: !isIos,
      },
      {
        icon: 'policy',
        translateKey: 'APP_SIDEBAR_RIGHT_COOKIE_NOTICE',
        className: 'cookie-notice',
        // The dialog takes the keyboard, so it opens after the menu has closed.
        onClick: () => this.afterMenu(() => this.tosDialog.showCookieNotice().subscribe()),
        isShown: isIos,
      },
      {
        icon: 'exit_to_app',
        translateKey: 'APP_SIDEBAR_RIGHT_LOGOUT',
        className: 'log-out',
        // Merely asks for the logout; the menu turns into that of a visitor when the person stream
        // emits nobody.
        onClick: () => this.authentication.dispatch(AuthenticationActions.logout()),
        isShown: isSignedIn,
      },
    ];
  }
}
