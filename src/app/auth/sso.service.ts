import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { DeviceService } from '@core/services/device.service';
import { EnvironmentService } from '@core/services/environment.service';
import { WindowToken } from '@core/services/window.token';
import { AuthenticationActions } from './store/authentication.actions';

/** Sends somebody to an identity provider's login and brings its one-time token back. */
@Injectable({ providedIn: 'root' })
export class SsoService {
  private readonly device = inject(DeviceService);
  private readonly environment = inject(EnvironmentService);
  private readonly location = inject(Location);
  private readonly router = inject(Router);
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

  /** Watches the provider's pages for the one that carries the token. */
  async openNative(loginUrl: string): Promise<void> {
    const { InAppBrowser, WEB_VIEW } = await import('./in-app-browser');
    const trustedHosts = [this.environment.PLATFORM_HOST, ...this.environment.SSO_RETURN_HOSTS];
    let authToken: string | null = null;

    const listeners = await Promise.all([
      InAppBrowser.addListener('browserPageNavigationCompleted', ({ url = '' }) => {
        const page = URL.canParse(url) ? new URL(url) : undefined;
        // Anybody could write a link with a token of their own into a page.
        authToken = page?.host && trustedHosts.includes(page.host) ? page.searchParams.get('token') : null;
        if (authToken) void InAppBrowser.close();
      }),
      InAppBrowser.addListener('browserClosed', () => {
        for (const listener of listeners) void listener.remove();
        if (authToken) this.store.dispatch(AuthenticationActions.ssoExchangeToken({ authToken }));
      }),
    ]);
    await InAppBrowser.openInWebView({ url: loginUrl, options: WEB_VIEW });
  }

  /**
   * The token that a provider's login has put into the address. It works once, so it leaves the address
   * and the browser's history as soon as it is read.
   */
  takeReturnedToken(): string | undefined {
    const requested = this.router.currentNavigation()?.extractedUrl.toString() ?? this.router.url;
    const url = this.router.parseUrl(requested);
    const [token] = [url.queryParams['sso_token']].flat();
    if (!token) return undefined;

    delete url.queryParams['sso_token'];
    this.location.replaceState(url.toString());
    // The navigation that waits for the sign-in would put the old address back.
    void this.router.navigateByUrl(url, { replaceUrl: true });
    return token;
  }
}
