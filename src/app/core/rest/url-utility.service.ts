import { inject, Injectable } from '@angular/core';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { EnvironmentService } from '@core/services/environment.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { isApiUrl } from './api-urls';
import { DownloadService } from './download.service';
import { completeScheme, OPENED_SCHEMES } from './outside-link';

/** The only place where links are opened: inside the client, as a download, or outside. */
@Injectable({ providedIn: 'root' })
export class UrlUtilityService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly downloads = inject(DownloadService);
  private readonly environment = inject(EnvironmentService);
  private readonly window = inject(WindowToken);

  private readonly currentUrl = this.window.location.host;

  openPhoneNumber(number: string): void {
    this.open(`tel:${number.replace(/[^\d+]/g, '')}`);
  }

  openEmail(address: string): void {
    this.open(`mailto:${address}`);
  }

  open(url: string | null | undefined): void {
    const target = this.parse(url);
    if (!target) return;
    const isOwnPath = this.isOwnPath(target, url);
    if (!isOwnPath && !OPENED_SCHEMES.includes(target.protocol)) return;

    if (this.isMeetingUrl(target.href) || target.protocol === 'mailto:') {
      this.window.open(target.href, '_system', 'noopener');
    } else if (this.isApiUrl(target.href)) this.downloads.download(target.href);
    else if (this.isAppUrl(url!)) this.openInApp(target.href);
    else this.downloads.open(target.href);
  }

  isApiUrl(url: string): boolean {
    return isApiUrl(url);
  }

  isMeetingUrl(url: string): boolean {
    const { MEETING_HOST } = this.environment;
    return !!MEETING_HOST && this.parse(url)?.host === MEETING_HOST.toLowerCase();
  }

  /** Whether the address is a path of this client, or lies below the open app on one of its hosts. */
  isAppUrl(url: string): boolean {
    const target = this.parse(url);
    if (!target) return false;
    if (this.isOwnPath(target, url)) return true;

    const settings = currentValue(this.appCore.getAppSettings());
    if (!settings || !/^https?:$/.test(target.protocol)) return false;
    const address = `${target.host}${target.pathname}/`.toLowerCase();
    return [this.environment.PLATFORM_HOST, this.currentUrl, settings.custom_domains]
      .flat()
      .filter((host) => !!host)
      .map((host) => host!.replace(/^https?:\/\/|\/$/g, ''))
      .some((host) => address.startsWith(`${host}/${settings.url_name}/`.toLowerCase()));
  }

  openInApp(url: string): void {
    const { pathname, searchParams } = new URL(url, this.window.document.baseURI);
    const queryParams = Object.fromEntries(
      [...searchParams.keys()].map((name) => [name, searchParams.getAll(name)]),
    );
    this.appCore.dispatch(
      AppRoutingActions.goToPage({ urlSegments: pathname.split('/').map(decode), extras: { queryParams } }),
    );
  }

  private parse(url: string | null | undefined): URL | undefined {
    const text = url?.trim();
    if (!text) return undefined;
    const address = completeScheme(text);
    const base = this.window.document.baseURI;
    return URL.canParse(address, base) ? new URL(address, base) : undefined;
  }

  /** "//host/path" begins like a path and leads elsewhere. Native builds have a scheme of their own. */
  private isOwnPath({ protocol, host }: URL, url: string | null | undefined): boolean {
    const { location } = this.window;
    return !!url?.trim().startsWith('/') && protocol === location.protocol && host === location.host;
  }
}

function decode(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
