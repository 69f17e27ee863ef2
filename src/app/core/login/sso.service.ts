import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { pathSegments } from '@core/routing/path-segments';
import { getRequestedUrl } from '@core/routing/requested-url';
import { RoutePath } from '@core/routing/route-paths';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { StorageService } from '@core/services/storage.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { AuthStorageKey } from './auth-storage';
import { SsoArrival } from './auth.models';
import { AuthenticationActions } from './store/authentication.actions';

interface Departure {
  time: number;
  /** The page that the login is to end on. */
  target?: string;
  /** Nobody else is to be led there. */
  redirectUser?: string;
}

/** A token that comes later isn't taken for the provider's answer. */
const LONGEST_ABSENCE_MS = 30 * 60_000;

/** Sends somebody to an identity provider's login and brings its one-time token back. */
@Injectable({ providedIn: 'root' })
export class SsoService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly device = inject(DeviceService);
  private readonly environment = inject(EnvironmentService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly window = inject(WindowToken);

  async open(loginUrl: string): Promise<void> {
    const url = URL.canParse(loginUrl, this.window.document.baseURI)
      ? new URL(loginUrl, this.window.document.baseURI)
      : undefined;
    if (!url || !/^https?:$/.test(url.protocol)) return;
    if (this.device.isNative()) await this.openNative(url.href);
    else this.openWeb(url.href);
  }

  /** The provider leads back to the app with `sso_token` in the address. */
  openWeb(loginUrl: string): void {
    this.window.open(loginUrl, '_self', 'location=no,closebuttoncaption=Cancel');
  }

  /** The token may come from the platform's and the open app's own hosts, besides the configured ones. */
  async openNative(loginUrl: string): Promise<void> {
    const { openForToken } = await import('./in-app-browser');
    const { API_URL, PLATFORM_HOST, SITE_URL, SSO_RETURN_HOSTS } = this.environment;
    const domains = currentValue(this.appCore.getAppSettings())?.custom_domains;
    await openForToken(
      loginUrl,
      [API_URL, PLATFORM_HOST, SITE_URL, SSO_RETURN_HOSTS, domains].flat(),
      (authToken) => this.store.dispatch(AuthenticationActions.ssoExchangeToken({ authToken })),
    );
  }

  /** The client starts anew when the provider leads back, and has to know then that it was away, and why. */
  noteDeparture(appName: string, target: string | undefined, redirectUser: string | undefined): void {
    const departure: Departure = { time: Date.now(), target, redirectUser };
    this.storage.put(AuthStorageKey.ssoDeparture(appName), departure);
  }

  hasReturnedToken(): boolean {
    return !!this.router.parseUrl(getRequestedUrl(this.router)).queryParams['sso_token'];
  }

  /**
   * The token that a provider's login has put into the address. It works once, so it leaves the address
   * and the browser's history as soon as it is read.
   */
  takeReturnedToken(
    appName: string,
  ): { authToken: string; arrival: SsoArrival; redirectUser?: string } | undefined {
    const url = this.router.parseUrl(getRequestedUrl(this.router));
    const [authToken] = [url.queryParams['sso_token']].flat();
    if (!authToken) return undefined;
    delete url.queryParams['sso_token'];

    const departure = this.takeDeparture(appName);
    let target = url.toString();
    const [app, page] = pathSegments(target);
    if (page === RoutePath.login) {
      const redirect = url.queryParamMap.get('redirect') ?? '';
      target = departure?.target ?? (pathSegments(redirect)[0] === app ? redirect : `/${app}`);
    } else if (!page) target = departure?.target ?? target;

    this.location.replaceState(url.toString());
    // The navigation that waits for the sign-in would put the old address back.
    void this.router.navigateByUrl(target, { replaceUrl: true });
    return { authToken, arrival: departure ? 'return' : 'link', redirectUser: departure?.redirectUser };
  }

  /** One way to a provider vouches for one token. */
  takeDeparture(appName: string): Departure | undefined {
    const key = AuthStorageKey.ssoDeparture(appName);
    const departure = this.storage.get<Departure>(key);
    this.storage.clear(key);
    return departure && Date.now() - departure.time < LONGEST_ABSENCE_MS ? departure : undefined;
  }
}
