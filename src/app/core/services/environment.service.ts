import { Injectable } from '@angular/core';
import { Environment, environment } from '@core/startup/environment';

/** Read-only access to the build's settings as the start-up configuration left them. */
@Injectable({ providedIn: 'root' })
export class EnvironmentService implements Readonly<Omit<Environment, 'USE_V2_CHAT'>> {
  get API_URL() {
    return environment.API_URL;
  }
  get SITE_URL() {
    return environment.SITE_URL;
  }
  get OV_MEDIA_URL() {
    return environment.OV_MEDIA_URL;
  }
  get PLATFORM_HOST() {
    return environment.PLATFORM_HOST;
  }
  get MEETING_HOST() {
    return environment.MEETING_HOST;
  }
  get PROVIDER_URL() {
    return environment.PROVIDER_URL;
  }
  get PRODUCTION() {
    return environment.PRODUCTION;
  }
  get PWA_ENABLED() {
    return environment.PWA_ENABLED;
  }
  get VERSION() {
    return environment.VERSION;
  }
  get name() {
    return environment.name;
  }
  get realtime() {
    return environment.realtime;
  }
  get firebase() {
    return environment.firebase;
  }
  get SENTRY_DSN() {
    return environment.SENTRY_DSN;
  }
  get GOOGLE_ANALYTICS_GA4() {
    return environment.GOOGLE_ANALYTICS_GA4;
  }
  get GOOGLE_ANALYTICS_UA() {
    return environment.GOOGLE_ANALYTICS_UA;
  }
  get GTAG_SCRIPT_HOST() {
    return environment.GTAG_SCRIPT_HOST;
  }
  get GA_SCRIPT_HOST() {
    return environment.GA_SCRIPT_HOST;
  }
  get HOTJAR_SCRIPT_HOST() {
    return environment.HOTJAR_SCRIPT_HOST;
  }
  get muxDataKey() {
    return environment.muxDataKey;
  }
  get VIDEO_STREAM_URL() {
    return environment.VIDEO_STREAM_URL;
  }
  get CONTAINER_ONESIGNAL_APP_ID() {
    return environment.CONTAINER_ONESIGNAL_APP_ID;
  }
  get ZOOM_EMBED_URL() {
    return environment.ZOOM_EMBED_URL;
  }
  get BREAKOUTS_URL() {
    return environment.BREAKOUTS_URL;
  }
  get WEB_PUSH_PUBLIC_KEY() {
    return environment.WEB_PUSH_PUBLIC_KEY;
  }
  get useV2Chat() {
    return environment.USE_V2_CHAT;
  }
  get SSO_RETURN_HOSTS() {
    return environment.SSO_RETURN_HOSTS;
  }
  get SOCIAL_PROFILE_URLS() {
    return environment.SOCIAL_PROFILE_URLS;
  }
  get SOCIAL_SITE_URLS() {
    return environment.SOCIAL_SITE_URLS;
  }
}
