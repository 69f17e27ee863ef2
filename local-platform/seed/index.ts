/*
 * Puts together the whole starting state of the platform by calling the creators of the other seed
 * modules and gathering their results in one object. Apps, people, companies and modules come
 * first, because other creators derive records from them. The rest depends only on those four, on
 * the context or on nothing. Kinds that come about only through use, such as logins, uploads and
 * video calls, start as empty lists. The context fixes the present moment once, so all times that
 * are made with its `at` fit together.
 */
import { createAbstractsModules, createAbstractSubmissions, createAbstractTags } from './abstracts.ts';
import { createAccounts, createMfaDevices } from './accounts.ts';
import type { Email, LinkToken, Login } from './accounts.ts';
import { createAgendaSettings, createLocations, createSessions, createTracks } from './agenda.ts';
import { createApps, createPasscodes } from './apps.ts';
import {
  createCompanies,
  createCompaniesModules,
  createCompanyGroups,
  createCompanyVisibility,
} from './companies.ts';
import { createBadge, createBadgeContacts } from './badges.ts';
import { createCardDesigns, createCardRequests, createCardSettings } from './business-cards.ts';
import {
  createChallengeCompletions,
  createChallengeModules,
  createChallenges,
  createEarlierScores,
} from './challenges.ts';
import type { ChallengeAttempt } from './challenges.ts';
import { createChatMessages, createChats } from './chats.ts';
import type { VideoCall } from './chats.ts';
import type { SeedContext } from './context.ts';
import { createDocuments } from './documents.ts';
import {
  createBlockedTimes,
  createMeetingBookingConfig,
  createMeetingLocations,
  createMeetings,
  createMeetingTags,
} from './meetings.ts';
import { createFeedComments, createFeedPosts, createFeeds } from './feed.ts';
import {
  createAlerts,
  createBannerAds,
  createGlobalBanners,
  createNotifications,
  createTrackingTags,
} from './messages.ts';
import { createInfoPages } from './info-pages.ts';
import { createMapModules, createMaps } from './maps.ts';
import { createActions, createModules, createObservers } from './modules.ts';
import { createNetworkingRooms } from './networking-rooms.ts';
import { createNotes } from './notes.ts';
import { createFramedPages, createHtmlPages } from './pages.ts';
import { createPeople, createPeopleTags, createPeopleVisibility } from './people.ts';
import {
  createLivePollGroups,
  createPollGroups,
  createPollResponses,
  createVoteAllowances,
} from './polls.ts';
import { createPortalApps } from './portals.ts';
import {
  createCustomFieldGroups,
  createCustomFields,
  createCustomValues,
  createSocialInfo,
} from './profiles.ts';
import { createQandaModules, createQandaQuestions, createQandas } from './qanda.ts';
import type { QandaVote } from './qanda.ts';
import { createRoomMessages } from './session-chat.ts';
import { createSocialMediaModules, createTweets } from './social-media.ts';
import { createRecordings, createVideoLibraries } from './video-libraries.ts';
import { createLiveStreamModules, createLiveStreams, createVideos } from './videos.ts';
import { createWidgetColumns, createWidgetRows } from './widgets.ts';

/** Every record of the platform by kind, made anew at each start. A new kind gets a line here. */
export function createData(context: SeedContext) {
  // Needed twice: the modules are made from the apps, and the accepted terms at the end are worked
  // out from them.
  const apps = createApps(context);
  // One list for everything that refers to people. Companies, sessions, the feed, business cards,
  // scores and blocked times all receive this same array, so the ids they pick from it exist in
  // the `people` that is returned. Calling `createPeople` again for one of them would give it
  // separate objects.
  const people = createPeople(context);
  // Has to follow the people, since the representatives are looked up among them. That happens
  // once: a person who changes company later on isn't moved from one list of representatives to
  // the other. The custom values below need the finished companies, so these can't be made inside
  // the returned object.
  const companies = createCompanies(context, people);
  // Has to follow the apps. Agenda settings, sessions and companies modules are derived from this
  // list, so a module that is added to it can bring records of those kinds with it.
  const modules = createModules(apps);
  // The casts on the empty lists give them the type of what they'll hold, which nothing else here
  // would tell the compiler. Plain videos and recordings are joined into one list, so whoever
  // looks up a video needn't know which kind it is. For the accepted terms each app except
  // `closed` is paired with people 1 to 6: two such apps would give twelve entries. Everybody
  // else, and everybody in `closed`, starts without having accepted.
  return {
    apps,
    passcodes: createPasscodes(),
    /** Apps whose settings answer 500. */
    brokenApps: ['broken'],
    /** Start-up configuration of one app, by the first segment of its path; 404 where there is none. */
    appConfigs: {} as Record<string, unknown>,
    modules,
    actions: createActions(),
    observers: createObservers(),
    htmlPages: createHtmlPages(context),
    framedPages: createFramedPages(context),
    infoPages: createInfoPages(context),
    maps: createMaps(context),
    mapModules: createMapModules(),
    widgetRows: createWidgetRows(),
    widgetColumns: createWidgetColumns(context),
    portalApps: createPortalApps(context),

    agendaSettings: createAgendaSettings(modules),
    tracks: createTracks(),
    locations: createLocations(),
    sessions: createSessions(context, modules, people),
    roomMessages: createRoomMessages(context),
    qandas: createQandas(),
    qandaModules: createQandaModules(),
    qandaQuestions: createQandaQuestions(context),
    qandaVotes: [] as QandaVote[],
    notes: createNotes(context),

    pollGroups: createPollGroups(),
    livePollGroups: createLivePollGroups(),
    pollResponses: createPollResponses(),
    voteAllowances: createVoteAllowances(),

    videos: [...createVideos(context), ...createRecordings(context)],
    videoLibraries: createVideoLibraries(context),
    liveStreamModules: createLiveStreamModules(),
    liveStreams: createLiveStreams(context),
    playbackTokens: [] as { playback_id: string; playback_token: string }[],

    documents: createDocuments(context),
    abstractsModules: createAbstractsModules(),
    abstractTags: createAbstractTags(),
    abstractSubmissions: createAbstractSubmissions(context),

    people,
    peopleTags: createPeopleTags(),
    peopleVisibility: createPeopleVisibility(),
    socialInfo: createSocialInfo(people),
    customFields: createCustomFields(),
    customFieldGroups: createCustomFieldGroups(),
    customValues: createCustomValues(people, companies),

    companies,
    companyGroups: createCompanyGroups(),
    companyVisibility: createCompanyVisibility(),
    companiesModules: createCompaniesModules(modules),
    cardSettings: createCardSettings(context),
    cardDesigns: createCardDesigns(context, people),
    cardRequests: createCardRequests(people),
    badge: createBadge(),
    badgeContacts: createBadgeContacts(),

    feeds: createFeeds(),
    feedPosts: createFeedPosts(context, people),
    feedComments: createFeedComments(context, people),
    feedReports: [] as { post: number; reason: string }[],
    socialMediaModules: createSocialMediaModules(),
    tweets: createTweets(context, people),

    challengeModules: createChallengeModules(),
    challenges: createChallenges(context),
    challengeAttempts: [] as ChallengeAttempt[],
    challengeCompletions: createChallengeCompletions(context),
    earlierScores: createEarlierScores(people),

    accounts: createAccounts(),
    mfaDevices: createMfaDevices(context),
    logins: [] as Login[],
    downloadTokens: [] as { token: string; person: number; expires: number }[],
    realtimeTokens: [] as { token: string; app: string; person: number | undefined }[],
    linkTokens: [] as LinkToken[],
    emails: [] as Email[],
    /** Who has accepted the terms of which app. */
    acceptedTerms: apps
      .filter(({ url_name }) => url_name !== 'closed')
      .flatMap(({ url_name }) => [1, 2, 3, 4, 5, 6].map((person) => ({ app: url_name, person }))),

    /** What people have uploaded. */
    files: [] as { path: string; type: string; content: Buffer }[],
    uploadedVideos: [] as { id: number; app: string; person: number; title: string; received: number }[],
    meetingBookingConfig: createMeetingBookingConfig(),
    meetings: createMeetings(context),
    meetingLocations: createMeetingLocations(),
    meetingTags: createMeetingTags(),
    blockedTimes: createBlockedTimes(context, people),
    networkingRooms: createNetworkingRooms(context),

    chats: createChats(),
    chatMessages: createChatMessages(context),
    videoCalls: [] as VideoCall[],
    blockedCallers: [] as Omit<VideoCall, 'id'>[],

    alerts: createAlerts(context),
    notifications: createNotifications(context),
    globalBanners: createGlobalBanners(),
    bannerAds: createBannerAds(context),
    trackingTags: createTrackingTags(),
    analyticsPreferences: [] as { app: string; person: number; analytics_opt_in: boolean }[],
    browserSubscriptions: [] as { app: string; person: number; endpoint: string }[],
  };
}

/**
 * Derived from the function, so a new kind of record is part of the type as soon as `createData`
 * returns it. The price is that the types rest on the expressions up there: an empty list without
 * a cast would reach the users of this type with no useful element type, and adding records to it
 * wouldn't compile under strict checks.
 */
export type PlatformData = ReturnType<typeof createData>;
