/*
 * Decides whether an address needs a token, gets a fresh one if the stored one has expired, and
 * opens the result. Foreign addresses and those asked for without a login skip the token. Each
 * path that opens something ends in `open`, which checks the address and picks the window.
 */
import { inject, Injectable } from '@angular/core';
import { merge, take, takeUntil, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { DeviceService } from '@core/services/device.service';
import { WindowToken } from '@core/services/window.token';
import { CurrentPersonService } from '@core/store/current-person.service';
import { currentValue } from '@core/store/current-value';
import { isApiUrl } from './api-urls';
import { parseLink } from './outside-link';

/** Opens files that the API serves, for which a signed-in user needs a short-lived token. */
@Injectable({ providedIn: 'root' })
export class DownloadService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly device = inject(DeviceService);
  private readonly toasts = inject(ToastService);
  private readonly window = inject(WindowToken);

  download(url: string | null): void {
    const login = currentValue(this.authentication.getUserAuthInfo());
    // A null address goes along too, as `open` answers it with the error toast.
    if (!login || !url || !isApiUrl(url)) return this.open(url);

    const { download_token: token, download_token_expiry: expiry } = login.auth;
    // An expiry that can't be parsed gives NaN, for which the comparison is false, so it leads to
    // a refresh as well.
    if (token && expiry && Date.parse(expiry) >= Date.now()) return this.open(withToken(url, token));

    // Listens before the dispatch below, or an answer given during the dispatch would be missed.
    // `take(1)` spans both streams: whichever answers first ends the wait, so a later refresh
    // can't open this file again. A change of person ends it without a message.
    merge(
      this.authentication.refreshDownloadTokenSuccess$.pipe(
        tap((renewed) => this.open(withToken(url, renewed.token))),
      ),
      this.authentication.refreshDownloadTokenFailure$.pipe(tap(({ error }) => this.toasts.failure(error))),
    )
      .pipe(take(1), takeUntil(this.currentPerson.changed$))
      .subscribe();
    this.authentication.dispatch(AuthenticationActions.refreshDownloadToken());
  }

  /** In a new window, except where the browser would block it. */
  open(url: string | null): void {
    if (!url || !parseLink(url)) this.toasts.error();
    else if (this.device.isSafari() || this.device.isIos()) this.window.location.href = url;
    else this.window.open(url, '_blank', 'noopener');
  }
}

/**
 * '/api/file/?day=1' with 'a+b' becomes '/api/file/?day=1&token=a%2Bb'. An empty token leaves the
 * address as it is.
 */
function withToken(url: string, token: string): string {
  return token ? `${url}${url.includes('?') ? '&' : '?'}token=${encodeURIComponent(token)}` : url;
}
