import { isDevMode } from '@angular/core';
import type { ClientOptions } from 'ably';

/**
 * The settings of this build. `assets/data/appConfig.json` is merged into this very record at start
 * (see `AppConfigService`), so a deployment changes any of them without a new build.
 */
export interface Environment {
  /** Base of the REST API, with a trailing slash. */
  API_URL: string;
  /** The web client's own base address. */
  SITE_URL: string;
  /** Host of the platform's media files, which can resize pictures. */
  OV_MEDIA_URL: string;
  /** Host of the platform's web client and host of its meeting pages, both without scheme and path. */
  PLATFORM_HOST: string;
  MEETING_HOST: string;
  /** Website behind the logo at the foot of the menu; without it the logo leads nowhere. */
  PROVIDER_URL: string;
  /** Off, everybody is offered the experimental features. On in what `npm run build` makes. */
  PRODUCTION: boolean;
  /** Lets people install the client, and stores its files on their devices. */
  PWA_ENABLED: boolean;
  VERSION: string;
  /** Label of this deployment in crash reports and analytics. */
  name: string;
  /** Laid over the options of the realtime client. */
  realtime: Partial<ClientOptions>;
  /** The presence database. Without an `apiKey` nobody is shown online. */
  firebase: {
    apiKey: string;
    projectId: string;
    databaseURL: string;
    /** Milliseconds between two signs of life of a device. */
    refreshInterval: number;
    emulator?: { authUrl: string; databaseHost: string; databasePort: number };
  };
  /** Address that crash reports go to; nothing is reported without one. */
  SENTRY_DSN: string;
  /** The properties that count every event's visitors; events can have more of their own. */
  GOOGLE_ANALYTICS_GA4: string;
  GOOGLE_ANALYTICS_UA: string;
  /** Where the analytics vendors' scripts are loaded from. */
  GTAG_SCRIPT_HOST: string;
  GA_SCRIPT_HOST: string;
  HOTJAR_SCRIPT_HOST: string;
  /** Of the service that measures how videos play. */
  muxDataKey: string;
  /**
   * Where hosted videos are streamed from, with `{playback_id}` and `{token}` in it. Without one they come
   * from the player's own service.
   */
  VIDEO_STREAM_URL: string;
  /** The push service's id of a native app that holds several events; an app of one event has it in its settings. */
  CONTAINER_ONESIGNAL_APP_ID: string;
  /** The pages that show a Zoom meeting and a breakout session inside the client, with a trailing slash. */
  ZOOM_EMBED_URL: string;
  BREAKOUTS_URL: string;
  /** With which browsers subscribe to push messages. */
  WEB_PUSH_PUBLIC_KEY: string;
  /** Switches to the newer chat screens, which open in a popup on wide screens. */
  USE_V2_CHAT: boolean;
  /** Hosts whose pages may hand over a login after an identity provider's page. */
  SSO_RETURN_HOSTS: string[];
  /** Where a social profile lies when somebody gives a bare handle, by network. */
  SOCIAL_PROFILE_URLS: Record<string, string>;
  /** Scheme and host of the social networks' sites, and of the service that draws snapcodes. */
  SOCIAL_SITE_URLS: Record<
    'facebook' | 'instagram' | 'linkedin' | 'snapchat' | 'snapcode' | 'twitter' | 'youtube',
    string
  >;
}

export const environment: Environment = {
  API_URL: '/api/',
  SITE_URL: '/',
  OV_MEDIA_URL: '',
  PLATFORM_HOST: '',
  MEETING_HOST: '',
  PROVIDER_URL: '',
  PRODUCTION: !isDevMode(),
  PWA_ENABLED: false,
  VERSION: '3.27.0',
  name: 'local',
  realtime: {},
  firebase: { apiKey: '', projectId: '', databaseURL: '', refreshInterval: 60_000 },
  SENTRY_DSN: '',
  GOOGLE_ANALYTICS_GA4: '',
  GOOGLE_ANALYTICS_UA: '',
  GTAG_SCRIPT_HOST: 'https://www.googletagmanager.com',
  GA_SCRIPT_HOST: 'https://www.google-analytics.com',
  HOTJAR_SCRIPT_HOST: 'https://static.hotjar.com',
  muxDataKey: '',
  VIDEO_STREAM_URL: '',
  CONTAINER_ONESIGNAL_APP_ID: '',
  ZOOM_EMBED_URL: '',
  BREAKOUTS_URL: '',
  WEB_PUSH_PUBLIC_KEY: '',
  USE_V2_CHAT: false,
  SSO_RETURN_HOSTS: [],
  SOCIAL_PROFILE_URLS: {
    twitter: 'https://twitter.com/',
    linkedin: 'https://www.linkedin.com/in/',
    facebook: 'https://www.facebook.com/',
    instagram: 'https://www.instagram.com/',
    youtube: 'https://www.youtube.com/@',
    snapchat: 'https://www.snapchat.com/add/',
  },
  SOCIAL_SITE_URLS: {
    facebook: 'https://www.facebook.com',
    instagram: 'https://www.instagram.com',
    linkedin: 'https://www.linkedin.com',
    snapchat: 'https://www.snapchat.com',
    snapcode: 'https://app.snapchat.com',
    twitter: 'https://twitter.com',
    youtube: 'https://www.youtube.com',
  },
};
