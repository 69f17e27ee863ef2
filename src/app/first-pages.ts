/*
 * Maps segments of the address to functions that import a feature's module and return its class.
 * Nothing is fetched until such a function is called, and a later call gets the module that is
 * already loaded. The paths are written out as literals so that the bundler can split the files
 * and the compiler can check the class names. The record's type promises a function for any
 * string, so a caller with an unknown segment gets undefined without a warning from the compiler.
 */
import type { Type } from '@angular/core';
import { ModuleTypePath } from '@core/routing/route-paths';

// The pages that a visit begins with: the routes open them, and `head-start.ts` has their files fetched early.

export const loadLogin = async () => (await import('@auth/login/login.module')).LoginModule;

/** By their segment of the address. */
export const modulePages: Record<string, () => Promise<Type<unknown>>> = {
  // Calling this entry imports the file and resolves to the class HtmlModuleModule, not to an
  // instance. If the import fails, the promise rejects and the caller has to deal with it.
  [ModuleTypePath.html]: async () => (await import('@content/html/html-module.module')).HtmlModuleModule,
  [ModuleTypePath.portal]: async () =>
    (await import('@content/portals/portal-module.module')).PortalModuleModule,
  [ModuleTypePath.feed]: async () =>
    (await import('@feed/activity-feed/activity-feed-module.module')).ActivityFeedModuleModule,
  [ModuleTypePath.agenda]: async () => (await import('@agenda/agenda.module')).AgendaModule,
  [ModuleTypePath.companies]: async () =>
    (await import('@people/companies/companies-module.module')).CompaniesModuleModule,
  [ModuleTypePath.document]: async () =>
    (await import('@content/documents/documents-module.module')).DocumentsModuleModule,
  // Opens the gamification module as a whole. The page of a single challenge belongs to
  // ChallengeModule, which is not in this map.
  [ModuleTypePath.challenge]: async () =>
    (await import('@gamification/gamification-module.module')).GamificationModuleModule,
  [ModuleTypePath.iframe]: async () =>
    (await import('@content/iframe/iframe-module.module')).IframeModuleModule,
  [ModuleTypePath.infoPage]: async () =>
    (await import('@content/info-pages/info-page-module.module')).InfoPageModuleModule,
  [ModuleTypePath.livepolling]: async () =>
    (await import('@polls/live-polling/live-polling-module.module')).LivePollingModuleModule,
  [ModuleTypePath.livestream]: async () =>
    (await import('@video/live-streams/live-stream-module.module')).LiveStreamModuleModule,
  [ModuleTypePath.map]: async () => (await import('@content/maps/map-module.module')).MapModuleModule,
  [ModuleTypePath.people]: async () => (await import('@people/people-module.module')).PeopleModuleModule,
  [ModuleTypePath.qanda]: async () => (await import('@polls/qanda/qanda-module.module')).QandaModuleModule,
  // An import of this kind keeps the feature out of the file that holds the map; a static import
  // of the class would pull it in.
  [ModuleTypePath.socialmedia]: async () =>
    (await import('@feed/social-media/social-media-module.module')).SocialMediaModuleModule,
  [ModuleTypePath.survey]: async () =>
    (await import('@polls/surveys/surveys-module.module')).SurveysModuleModule,
  [ModuleTypePath.widget]: async () =>
    (await import('@content/widgets/widget-module.module')).WidgetModuleModule,
  // The key and the class have different names here, so look for the feature under networking.
  [ModuleTypePath.mingla]: async () =>
    (await import('@content/networking/virtual-networking-module.module')).VirtualNetworkingModuleModule,
  [ModuleTypePath.videolibrary]: async () =>
    (await import('@video/library/vod-module.module')).VodModuleModule,
  [ModuleTypePath.abstracts]: async () => (await import('@abstracts/abstracts.module')).AbstractsModule,
};
