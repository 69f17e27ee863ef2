/*
 * Maps every address to a page. Three fixed addresses come first, and everything else lies below
 * an app name, inside the frame of `AppPageComponent`. There the app's own pages are tried first,
 * then the detail pages, and last the 404 page. Most pages are loaded on the first visit through a
 * dynamic import. The route data carries the page's title and whether the main content takes the
 * focus. The router takes the first route that matches, so the order within each list matters.
 */
import { Data, Routes } from '@angular/router';
import { BadgeGuard } from '@business-cards/badge/badge.guard';
import { BusinessCardsGuard } from '@business-cards/business-cards.guard';
import { AuthGuard } from '@core/login/auth.guard';
import { ModuleGuard } from '@core/routing/guards/module.guard';
import { RootRedirectGuard } from '@core/routing/guards/root-redirect.guard';
import { SequentialRouteGuard } from '@core/routing/guards/sequential-route.guard';
import { AppPagePath, ModuleTypePath, RouteParam, RoutePath, UserPagePath } from '@core/routing/route-paths';
import { isEqual } from '@core/store/stream-operators';
import { MeetingBookingGuard } from '@meetings/meeting-booking.guard';
import { AppFailedComponent } from '@shell/error-pages/app-failed/app-failed.component';
import { Error404Component } from '@shell/error-pages/error404/error404.component';
import { AppPageComponent } from '@shell/layout/app-page/app-page.component';
import { DeeplinkNotificationGuard } from '@shell/notifications/deeplink-notification.guard';
import { loadLogin, modulePages } from './first-pages';

/** A page name for the document's title: a translation key, or the name of one of the title service's selectors. */
const named = (key: string): Data => ({ title: { static: key } });
/**
 * For pages whose name depends on what is loaded, such as a person or a map. `named` is for titles
 * that are the same each time.
 */
const namedBy = (selector: string): Data => ({ title: { fromSelector: selector } });

/** The page's main content takes the keyboard focus when it opens. */
const focused: Data = { focusMainOnNavigate: true };

/**
 * These children set no title. They inherit the one of the module route above them, because the
 * router is set up with `paramsInheritanceStrategy: 'always'`; the module id reaches them in the
 * same way. The redirect replaces only its own segment and keeps what follows it.
 */
const moduleRoutes: Routes = [
  ...Object.entries(modulePages).map(([path, loadChildren]) => ({ path, data: focused, loadChildren })),
  { path: ModuleTypePath.infobooth, redirectTo: ModuleTypePath.infoPage },
];

/**
 * Pages below `RoutePath.user`. A page with two guards opens only if both let it through. Alerts
 * and surveys have no guard of their own, so here nothing asks for a login before they open.
 */
const userPages: Routes = [
  {
    path: UserPagePath.profile,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_MY_PROFILE'), ...focused },
    // The import stands inside the function so that the bundler puts the module in a file of its
    // own, fetched when the route is first needed. A static import at the top would pull it into
    // the start-up code. The same goes for every `loadChildren` here.
    loadChildren: async () => (await import('@auth/profile/user-profile.module')).UserProfileModule,
  },
  {
    path: UserPagePath.alerts,
    data: { ...named('PAGE_TITLE_ALERTS'), ...focused },
    loadChildren: async () => (await import('@shell/alerts/alerts.module')).AlertsModule,
  },
  {
    path: UserPagePath.chat,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_CHATS'), ...focused },
    loadChildren: async () => (await import('@chat/user-chat.module')).UserChatModule,
  },
  {
    path: UserPagePath.notes,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_NOTES'), ...focused },
    loadChildren: async () => (await import('@engagement/notes/user-notes.module')).UserNotesModule,
  },
  {
    path: UserPagePath.personalAgenda,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_PERSONAL_AGENDA'), ...focused },
    loadChildren: async () =>
      (await import('@agenda/personal-agenda/personal-agenda.module')).PersonalAgendaModule,
  },
  {
    path: UserPagePath.surveys,
    data: { ...named('PAGE_TITLE_SURVEYS'), ...focused },
    loadChildren: async () => (await import('@polls/surveys/user-surveys.module')).UserSurveysModule,
  },
  {
    path: UserPagePath.account,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_ACCOUNT'), ...focused },
    loadChildren: async () => (await import('@auth/account/user-account.module')).UserAccountModule,
  },
  {
    path: UserPagePath.badge,
    canActivate: [AuthGuard, BadgeGuard],
    data: { ...named('PAGE_TITLE_BADGE'), ...focused },
    loadChildren: async () => (await import('@business-cards/badge/user-badge.module')).UserBadgeModule,
  },
  {
    path: UserPagePath.badgeContacts,
    canActivate: [AuthGuard, BadgeGuard],
    data: { ...named('PAGE_TITLE_BADGE_CONTACTS'), ...focused },
    loadChildren: async () =>
      (await import('@business-cards/badge-contacts/user-badge-contacts.module')).UserBadgeContactsModule,
  },
  {
    path: UserPagePath.businessCards,
    canActivate: [AuthGuard, BusinessCardsGuard],
    data: { ...named('PAGE_TITLE_BUSINESS_CARDS'), ...focused },
    loadChildren: async () =>
      (await import('@business-cards/user-cards/user-business-cards.module')).UserBusinessCardsModule,
  },
  {
    path: UserPagePath.meetings,
    canActivate: [AuthGuard, MeetingBookingGuard],
    data: named('PAGE_TITLE_MEETINGS'),
    // Sets only a title. Without the `focused` data, this entry doesn't ask for the main content
    // to take the focus.
    loadChildren: async () => (await import('@meetings/meeting-booking.module')).MeetingBookingModule,
  },
];

/** Their addresses lead somewhere only with an id, or another page's name, behind them. */
const detailPages: Routes = [
  {
    path: RoutePath.verifyEmail,
    data: named('PAGE_TITLE_VERIFY_EMAIL'),
    loadChildren: async () => (await import('@auth/verify-email/verify-email.module')).VerifyEmailModule,
  },
  {
    path: RoutePath.session,
    // Carries no data at all, so neither a title nor the focus flag comes from this entry.
    loadChildren: async () => (await import('@agenda/session-page/session.module')).SessionModule,
  },
  {
    path: RoutePath.chat,
    canActivate: [AuthGuard],
    data: { ...named('PAGE_TITLE_CHAT'), ...focused },
    loadChildren: async () => (await import('@chat/chat.module')).ChatModule,
  },
  {
    path: RoutePath.company,
    data: { ...namedBy('companyDetail'), ...focused },
    loadChildren: async () => (await import('@people/companies/company.module')).CompanyModule,
  },
  {
    path: RoutePath.challenge,
    data: { ...namedBy('challengeDetail'), ...focused },
    loadChildren: async () => (await import('@gamification/challenge.module')).ChallengeModule,
  },
  {
    path: RoutePath.infoPage,
    data: { ...namedBy('infoPageDetail'), ...focused },
    loadChildren: async () => (await import('@content/info-pages/info-page.module')).InfoPageModule,
  },
  { path: RoutePath.infobooth, redirectTo: RoutePath.infoPage },
  {
    path: RoutePath.livePoll,
    data: { ...namedBy('livePollDetail'), ...focused },
    loadChildren: async () => (await import('@polls/live-polling/live-polling.module')).LivePollingModule,
  },
  {
    path: RoutePath.liveStream,
    data: focused,
    loadChildren: async () => (await import('@video/live-streams/live-stream.module')).LiveStreamModule,
  },
  {
    path: RoutePath.map,
    data: { ...namedBy('mapDetail'), ...focused },
    loadChildren: async () => (await import('@content/maps/map.module')).MapModule,
  },
  {
    path: RoutePath.note,
    canActivate: [AuthGuard],
    data: { ...namedBy('noteDetail'), ...focused },
    // One note, named after its content by a selector. The list of notes is a page of the user,
    // with a module of its own.
    loadChildren: async () => (await import('@engagement/notes/notes.module')).NotesModule,
  },
  {
    path: RoutePath.person,
    data: { ...namedBy('peopleDetail'), ...focused },
    loadChildren: async () => (await import('@people/people.module')).PeopleModule,
  },
  {
    path: RoutePath.qanda,
    data: focused,
    loadChildren: async () => (await import('@polls/qanda/qanda.module')).QandaModule,
  },
  {
    path: RoutePath.poll,
    data: { ...namedBy('pollDetail'), ...focused },
    loadChildren: async () => (await import('@polls/surveys/surveys.module')).SurveysModule,
  },
  { path: RoutePath.user, children: userPages },
];

/**
 * The last entry takes the detail pages only if more than one segment is left after the app name.
 * `RoutePath.person` with 12 behind it has two and goes on to them; alone it has one, is passed
 * over, and ends at the 404 page. On the module route, the guard runs again when the target is the
 * module itself or the parameters differ. Moving from one page to another within the same module
 * doesn't run it.
 */
const appPages: Routes = [
  { path: RoutePath.error404, data: named('PAGE_TITLE_NOT_FOUND'), component: Error404Component },
  {
    path: RoutePath.login,
    data: named('PAGE_TITLE_LOGIN'),
    loadChildren: loadLogin,
  },
  {
    // The guard always sends elsewhere.
    path: `${RoutePath.deeplinkNotification}/:${RouteParam.deeplinkNotificationId}`,
    canActivate: [AuthGuard, DeeplinkNotificationGuard],
    children: [],
  },
  {
    path: RoutePath.pwaInstall,
    data: { ...named('PAGE_TITLE_DOWNLOAD'), ...focused },
    loadChildren: async () => (await import('@shell/install/pwa-install.module')).PwaInstallModule,
  },
  {
    path: RoutePath.passwordReset,
    data: named('PAGE_TITLE_RESET_PASSWORD'),
    loadChildren: async () =>
      (await import('@auth/password-reset/password-reset.module')).PasswordResetModule,
  },
  {
    path: RoutePath.response,
    data: focused,
    loadChildren: async () =>
      (await import('@gamification/challenge-response.module')).ChallengeResponseModule,
  },
  {
    path: `${RoutePath.module}/:${RouteParam.moduleId}`,
    canActivate: [ModuleGuard],
    // Also for a link from a module's page to the module itself.
    runGuardsAndResolvers: (from, to) => !to.firstChild || !isEqual(from.params, to.params),
    data: namedBy('module'),
    children: moduleRoutes,
  },
  { path: '', canMatch: [(_, segments) => segments.length > 1], children: detailPages },
];

/**
 * `:appName` matches any first segment, so it has to stay behind the fixed paths, or it would take
 * `container` for the name of an app. The bare address has no component, which leaves it to the
 * guard to say where to go. The `**` route sits among the app's children, so an unknown page still
 * appears inside the app's frame.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', canActivate: [RootRedirectGuard], children: [] },
  {
    path: AppPagePath.container,
    data: named('PAGE_TITLE_CONTAINER'),
    // Lies outside the `:appName` route, so it gets neither the app's frame nor
    // `SequentialRouteGuard`.
    loadChildren: async () => (await import('@content/container/container.module')).ContainerModule,
  },
  {
    path: `${AppPagePath.failedToLoad}/:${RouteParam.appName}`,
    data: named('PAGE_TITLE_APP_FAILED'),
    component: AppFailedComponent,
  },
  {
    path: `:${RouteParam.appName}`,
    component: AppPageComponent,
    canActivateChild: [SequentialRouteGuard],
    children: [
      { path: '', children: appPages },
      { path: '**', component: Error404Component },
    ],
  },
];
