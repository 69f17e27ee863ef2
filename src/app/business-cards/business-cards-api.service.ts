/*
 * Reads the card design, the social info and the card settings of an app, and sends a card to
 * another person. Each method builds its address from the app's name and returns a cold
 * observable, so nothing is sent before somebody subscribes, and a second subscription sends
 * again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { SocialInfo } from '@core/api-model/social-info';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { BusinessCardDesign, BusinessCardExchange, BusinessCardSettings } from './business-cards.models';

export const BusinessCardsApiPaths = {
  myCard: '/me/my-card/',
  mySocialInfo: '/social-info/',
  // A function, unlike the other paths, because the id of the person who receives the card is part
  // of it.
  exchange: (personId: number): string => apiPath`/peoples/${personId}/exchange-cards/`,
  settings: '/business-cards/settings/',
  design: '/business-cards/',
} as const;

@Injectable({ providedIn: 'root' })
export class BusinessCardsApiService {
  private readonly http = inject(HttpClient);

  getMyCardDesign(appName: string): Observable<BusinessCardDesign> {
    return this.http.get<BusinessCardDesign>(
      ApiUrls.fullUrl(appName, BusinessCardsApiPaths.myCard),
      inBackground(),
    );
  }

  getSocialInfo(appName: string): Observable<SocialInfo[]> {
    return this.http.get<SocialInfo[]>(
      ApiUrls.fullUrl(appName, BusinessCardsApiPaths.mySocialInfo),
      inBackground(),
    );
  }

  getAppSettings(appName: string): Observable<BusinessCardSettings> {
    return this.http.get<BusinessCardSettings>(
      ApiUrls.fullUrl(appName, BusinessCardsApiPaths.settings),
      inBackground(),
    );
  }

  /**
   * Goes without inBackground(), unlike the reads above. The type unknown keeps callers from
   * relying on the response's body.
   */
  exchangeBusinessCards(appName: string, personId: number, body: BusinessCardExchange): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, BusinessCardsApiPaths.exchange(personId)), body);
  }
}
