import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, filter, Observable, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { StorageService } from '@core/services/storage.service';
import { CookiePreferences } from './banner.models';
import { CookieConsentApiService } from './cookie-consent-api.service';

@Injectable({ providedIn: 'root' })
export class CookiePreferencesService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly consentApi = inject(CookieConsentApiService);
  private readonly storage = inject(StorageService);

  getCookies(appName: string): Partial<CookiePreferences> | undefined {
    return this.storage.getFromStorage(`${appName}-cookie-preferences`);
  }

  /**
   * Stores the choice at once, and tells the platform whenever somebody is signed in with access, now or
   * later. Emits each time the platform has taken it.
   */
  setCookies(appName: string, cookies: CookiePreferences): Observable<unknown> {
    this.storage.put(`${appName}-cookie-preferences`, cookies);
    return this.authentication.hasAppAccessAndAuthenticated().pipe(
      filter((signedIn) => signedIn),
      switchMap(() =>
        this.consentApi.setCookieConsent(appName, cookies.allow_analytics).pipe(catchError(() => EMPTY)),
      ),
    );
  }
}
