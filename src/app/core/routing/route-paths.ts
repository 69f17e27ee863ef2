import { pathSegments } from './path-segments';

/** Pages under an app. */
export const RoutePath = {
  challenge: 'challenge',
  chat: 'chat',
  company: 'company',
  error404: '404',
  infoPage: 'info-page',
  livePoll: 'live-polling',
  liveStream: 'stream',
  login: 'login',
  map: 'map',
  module: 'modules',
  person: 'people',
  qanda: 'qanda',
  passwordReset: 'reset',
  session: 'session',
  poll: 'poll',
  response: 'response',
  user: 'user',
  verifyEmail: 'verify',
  note: 'note',
  infobooth: 'infobooth',
  pwaInstall: 'install',
  deeplinkNotification: 'deeplink-notification',
} as const;

const UNPROTECTED_PAGES: string[] = [
  RoutePath.login,
  RoutePath.verifyEmail,
  RoutePath.passwordReset,
  RoutePath.pwaInstall,
];

/** Whether people see the page who have no access to the app yet. */
export function isUnprotectedPage(url: string): boolean {
  return UNPROTECTED_PAGES.includes(pathSegments(url)[1]);
}

export const RouteParam = {
  appName: 'appName',
  moduleId: 'moduleId',
  deeplinkNotificationId: 'deeplinkNotificationId',
} as const;

/** A module's type to its segment under `modules/<moduleId>/`. Direct links have none: they are never routed. */
export const ModuleTypePath = {
  agenda: 'agenda',
  challenge: 'gamification',
  companies: 'companies',
  document: 'document',
  feed: 'feed',
  html: 'html',
  iframe: 'iframe',
  portal: 'portal',
  infoPage: 'info-page',
  infobooth: 'infobooth',
  livepolling: 'livepolling',
  livestream: 'live-stream',
  map: 'map',
  people: 'people',
  qanda: 'qanda',
  socialmedia: 'social-media',
  survey: 'survey',
  widget: 'widget',
  mingla: 'mingla',
  videolibrary: 'videolibrary',
  abstracts: 'abstracts',
} as const;

export type ModuleType = keyof typeof ModuleTypePath | 'directlink';

/** Pages outside any app. */
export const AppPagePath = { container: 'container', failedToLoad: 'failed-to-load' } as const;

/** Pages under an app's `user`. */
export const UserPagePath = {
  alerts: 'alerts',
  profile: 'profile',
  personalAgenda: 'personal-agenda',
  notes: 'notes',
  chat: 'chat',
  surveys: 'surveys',
  account: 'account',
  badge: 'badge',
  badgeContacts: 'event-connections',
  businessCards: 'business-cards',
  meetings: 'meetings',
} as const;
