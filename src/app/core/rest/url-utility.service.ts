/*
 * Sorts an address into one of four ways to open it. `open` first removes a login token from links
 * to the client's own hosts, then resolves the address against the document's base and takes the
 * first rule that matches: meeting or mail, API, app, and otherwise outside. Phone numbers and
 * mail addresses go the same way once they have their scheme. The app's settings are read at the
 * time of each call, so the answer depends on which app is open just then.
 */
import { inject, Injectable } from '@angular/core';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { EnvironmentService } from '@core/services/environment.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { isApiUrl } from './api-urls';
import { DownloadService } from './download.service';
import { parseLink } from './outside-link';

const SSO_TOKEN = 'sso_token';

/** Opens links: inside the client, as a download, or outside. */
@Injectable({ providedIn: 'root' })
export class UrlUtilityService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly downloads = inject(DownloadService);
  private readonly environment = inject(EnvironmentService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly window = inject(WindowToken);

  openPhoneNumber(number: string): void {
    // Keeps digits and plus signs: `+49 (30) 12-34` becomes `tel:+49301234`.
    this.open(`tel:${number.replace(/[^\d+]/g, '')}`);
  }

  openEmail(address: string): void {
    this.open(`mailto:${address}`);
  }

  /**
   * Does nothing for null, an empty string or an address that `parse` turns down.
   */
  open(url: string | null | undefined): void {
    const target = this.parse(url && this.withoutLogin(url));
    if (!target) return;

    // The order counts. `/api/apps/demo/report/` is also a path on the client's own host, so
    // `isAppUrl` would claim it if it were asked before the API check. `isAppUrl` gets the address
    // as it was written, because `target.href` is absolute and has lost the leading slash that
    // marks a path.
    if (this.isMeetingUrl(target.href) || target.protocol === 'mailto:') {
      this.window.open(target.href, '_system', 'noopener');
    } else if (this.isApiUrl(target.href)) this.downloads.download(target.href);
    else if (this.isAppUrl(url!)) this.openInApp(target.href);
    else this.downloads.open(target.href);
  }

  /** An address of the client that brings a login would log the reader in as whoever wrote it. */
  withoutLogin(url: string): string {
    const target = this.parse(url);
    if (!target?.searchParams.has(SSO_TOKEN) || !this.getOwnHosts().includes(target.host)) return url;
    target.searchParams.delete(SSO_TOKEN);
    return target.href;
  }

  isApiUrl(url: string): boolean {
    return isApiUrl(url);
  }

  isMeetingUrl(url: string): boolean {
    const { MEETING_HOST } = this.environment;
    // An unset meeting host has to be ruled out first: addresses such as `tel:` have an empty
    // host, which would equal it. The parsed host of a web address is in lower case, hence the
    // conversion.
    return !!MEETING_HOST && this.parse(url)?.host === MEETING_HOST.toLowerCase();
  }

  /** Whether the address is a path of this client, or lies below the open app on one of its hosts. */
  isAppUrl(url: string): boolean {
    const target = this.parse(url);
    if (!target) return false;
    // "//host/path" begins like a path and leads elsewhere. Native builds have a scheme of their own.
    const { host, protocol } = this.window.location;
    if (url.trim().startsWith('/') && target.protocol === protocol && target.host === host) return true;

    const settings = currentValue(this.appCore.getAppSettings());
    if (!settings || !/^https?:$/.test(target.protocol)) return false;
    // The added slash lets the app's bare address match and keeps longer names out:
    // `web.example/demo/` begins with `web.example/demo/`, `web.example/demo2/` doesn't.
    const address = `${target.host}${target.pathname}/`.toLowerCase();
    return this.getOwnHosts().some((own) => address.startsWith(`${own}/${settings.url_name}/`.toLowerCase()));
  }

  openInApp(url: string): void {
    const { pathname, searchParams } = new URL(url, this.window.document.baseURI);
    // Each name gets a list, even for a single value: `day=1&day=2` gives `{ day: ['1', '2'] }`. A
    // repeated name turns up twice among the keys, but both entries hold the same list.
    const queryParams = Object.fromEntries(
      [...searchParams.keys()].map((name) => [name, searchParams.getAll(name)]),
    );
    this.routing.dispatch(
      AppRoutingActions.goToPage({ urlSegments: pathname.split('/').map(decode), extras: { queryParams } }),
    );
  }

  private parse(url: string | null | undefined): URL | undefined {
    return parseLink(url, this.window.document.baseURI);
  }

  private getOwnHosts(): string[] {
    const settings = currentValue(this.appCore.getAppSettings());
    return [this.environment.PLATFORM_HOST, this.window.location.host, settings?.custom_domains]
      .flat()
      .filter((host) => !!host)
      .map((host) => host!.replace(/^https?:\/\/|\/$/g, '').toLowerCase());
  }
}

/**
 * Works on single segments after the path was split, so an encoded slash stays within its segment.
 * Malformed escapes such as `100%` make `decodeURIComponent` throw; they are kept as they are.
 */
function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
