/*
 * Builds the addresses of profiles, embedded frames and searches from the base addresses in the
 * environment, and opens them in a new window. It keeps no state between calls, and only the
 * Facebook frame also depends on the size of the page.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentService } from '@core/services/environment.service';
import { getSocialUrl } from '@ui/frame/social-media/social-url';
import { SocialSite } from './social-media.models';

export interface FacebookIframeConfig {
  url: string;
  width: number;
  height: number;
}

/** Where the networks keep such pages, if not right below their address. */
const PAGE_PATHS: Partial<Record<SocialSite, string>> = { linkedin: 'company/', snapchat: 'add/' };

/** In pixels. */
const LARGEST_FACEBOOK_FRAME = 500;

/** The addresses under which social networks show somebody's profile, or let it be embedded. */
@Injectable({ providedIn: 'root' })
export class SocialMediaUrlBuilderService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(EnvironmentService);

  getFacebookIframeConfig(pageName: string): FacebookIframeConfig {
    const { facebook } = this.environment.SOCIAL_SITE_URLS;
    // Measured at each call: a body of 360 by 640 gives a frame of 360 by 500.
    const width = Math.min(LARGEST_FACEBOOK_FRAME, this.document.body.clientWidth);
    const height = Math.min(LARGEST_FACEBOOK_FRAME, this.document.body.clientHeight);
    // Encodes the inner address as a whole, so that it stays a single parameter; its slashes
    // become %2F.
    const query = new URLSearchParams({
      href: `${facebook}/${pageName}/`,
      tabs: 'timeline',
      small_header: 'false',
      width: String(width),
      height: String(height),
      adapt_container_width: 'true',
      hide_cover: 'false',
      show_facepile: 'false',
    });
    // Added by hand, as URLSearchParams would write an empty appId with an equals sign.
    return { url: `${facebook}/plugins/page.php?${query}&appId`, width, height };
  }

  getYoutubeIframeUrl(userName: string): string {
    const { youtube } = this.environment.SOCIAL_SITE_URLS;
    // Encoding keeps an & or # in the name within the list parameter.
    return `${youtube}/embed/?listType=user_uploads&list=${encodeURIComponent(userName)}&controls=0`;
  }

  getSnapchatImageUrl(userName: string): string {
    const { snapcode } = this.environment.SOCIAL_SITE_URLS;
    return `${snapcode}/web/deeplink/snapcode?username=${encodeURIComponent(userName)}&type=PNG`;
  }

  /** The page of an event's account. */
  getPageUrl(site: SocialSite, name: string): string {
    // The name acme becomes company/acme for linkedin, add/acme for snapchat and plain acme for
    // facebook. A slash in a name is encoded too, so the name stays one segment.
    const path = (PAGE_PATHS[site] ?? '') + encodeURIComponent(name);
    return `${this.environment.SOCIAL_SITE_URLS[site]}/${path}/`;
  }

  getTwitterSearchUrl(hashtags: string[]): string {
    // The hashtags ai and expo become the search ai OR expo, which finds tweets with either.
    return `${this.environment.SOCIAL_SITE_URLS.twitter}/search?q=${encodeURIComponent(hashtags.join(' OR '))}`;
  }

  getTwitterLink(handleOrAddress: string): string {
    // Hands getSocialUrl the SOCIAL_PROFILE_URLS, not the SOCIAL_SITE_URLS that the other methods
    // build on.
    return getSocialUrl({ site: 'twitter', info: handleOrAddress }, this.environment.SOCIAL_PROFILE_URLS);
  }

  /** Beside the client, also in Safari, where other links take its place. */
  open(url: string): void {
    // With noopener the opened page gets no reference back to this window. A document without a
    // window opens nothing.
    this.document.defaultView?.open(url, '_blank', 'noopener');
  }
}
