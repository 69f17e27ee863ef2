/*
 * Checks which entries the user menu offers, and in what order, for a visitor and for two
 * signed-in people. Every case is a plain state object that the stubbed services hand out as
 * streams or return values. The result is compared as one string of class names, so a missing,
 * extra or misplaced entry fails the test.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { TosDialogService } from '@auth/terms/tos-dialog.service';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { PwaInstallService } from '@core/pwa/pwa-install.service';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { ContainerService } from '@core/services/container.service';
import { DeviceService } from '@core/services/device.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { LanguageSelectionService } from '@shell/display-switches/language-selection.service';
import { SidebarService } from '@shell/layout/sidebar.service';
import { SidebarRightItemsService } from './sidebar-right-items.service';

/**
 * The base that the other states spread and override. The casts let a state put an object where
 * this one has nothing.
 */
const visitor = {
  app: { url_name: 'demo', badges_enabled: true, mbookings_enabled: true },
  person: undefined as object | undefined,
  visibility: undefined as object | undefined,
  canInstall: false,
  isIos: false,
  isInContainer: false,
  languages: ['en'],
};
/**
 * Visibility stays undefined here, which counts as a visible badge.
 */
const attendee = {
  ...visitor,
  person: {
    meeting_booking_enabled: true,
    meeting_booking_allowed: true,
    business_cards_enabled: true,
    can_exchange_business_cards: true,
  },
};

// The last case switches features off one at a time: meetings and business cards go although they
// are enabled, because the person isn't allowed them. A hidden badge takes away 'badge' but not
// 'badge-contacts', a single language leaves no choice to offer, and iOS swaps the cookie entry.
it.each([
  { who: 'a visitor', state: visitor, items: 'login cookie-consent' },
  {
    who: 'somebody with every feature',
    state: { ...attendee, canInstall: true, isInContainer: true, languages: ['en', 'de'] },
    items:
      'schedule notes meetings business-cards badge-contacts surveys badge profile install account ' +
      'container language cookie-consent log-out',
  },
  {
    who: 'somebody whom little is open to, on a phone',
    state: {
      ...attendee,
      person: { ...attendee.person, meeting_booking_allowed: false, can_exchange_business_cards: false },
      visibility: { badge: false },
      isIos: true,
    },
    items: 'schedule notes badge-contacts surveys profile account cookie-notice log-out',
  },
])('offers $who: $items', async ({ state, items }) => {
  // The empty stubs belong to services that are used on a click, not while the list is built.
  TestBed.configureTestingModule({
    providers: [
      { provide: AppCoreFacadeService, useValue: { getAppSettings: () => of(state.app) } },
      { provide: AppRoutingFacadeService, useValue: {} },
      {
        provide: AuthenticationFacadeService,
        useValue: { getAuthenticatedPerson: () => of(state.person) },
      },
      { provide: ContainerService, useValue: { isRunningInContainer: () => state.isInContainer } },
      { provide: DeviceService, useValue: { isIos: () => state.isIos } },
      { provide: I18nService, useValue: { languages: state.languages } },
      { provide: LanguageSelectionService, useValue: {} },
      { provide: PeopleFacadeService, useValue: { getVisibility: () => of(state.visibility) } },
      { provide: PwaInstallService, useValue: { canInstall$: of(state.canInstall) } },
      { provide: SidebarService, useValue: {} },
      { provide: TosDialogService, useValue: {} },
    ],
  });

  // The first list already has the final visibility: the stub emits it at once, before canInstall,
  // the last of the combined sources, lets anything through.
  const shown = await firstValueFrom(TestBed.inject(SidebarRightItemsService).getRightSidebarItems());

  expect(shown.map(({ className }) => className).join(' ')).toBe(items);
});
