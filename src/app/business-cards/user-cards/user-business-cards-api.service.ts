import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { PageResult } from '@ui/lists/list.models';
import { BusinessCardDesign } from '../business-cards.models';
import { BusinessCardsApiPaths } from '../business-cards-api.service';
import { BusinessCardRequest, ContactsQuery } from './user-business-cards.models';

type Range = Record<'offset' | 'limit', number>;

const url = (appName: string, path: string) => ApiUrls.fullUrl(appName, `/me/business-cards${path}`);

@Injectable({ providedIn: 'root' })
export class UserBusinessCardsApiService {
  private readonly http = inject(HttpClient);

  saveMyCard(appName: string, design: BusinessCardDesign): Observable<BusinessCardDesign> {
    return this.http.patch<BusinessCardDesign>(
      ApiUrls.fullUrl(appName, BusinessCardsApiPaths.myCard),
      design,
    );
  }

  /** The card that people of the event start with. */
  getAppDesign(appName: string): Observable<BusinessCardDesign> {
    const url = ApiUrls.fullUrl(appName, BusinessCardsApiPaths.design);
    return this.http.get<BusinessCardDesign>(url, inBackground());
  }

  getRequests(
    appName: string,
    range: Range,
    options?: ReadOptions,
  ): Observable<PageResult<BusinessCardRequest>> {
    const params = { ...range, state: 'submitted' };
    return this.http.get<PageResult<BusinessCardRequest>>(url(appName, '/requests/'), { ...options, params });
  }

  getContacts(appName: string, query: Range & ContactsQuery): Observable<PageResult<BusinessCardRequest>> {
    const params = { ...query, state_in: 'accepted,returned' };
    return this.http.get<PageResult<BusinessCardRequest>>(url(appName, '/requests/'), { params });
  }

  acceptRequest(appName: string, id: number): Observable<BusinessCardRequest> {
    return this.http.post<BusinessCardRequest>(url(appName, apiPath`/requests/${id}/accept/`), {});
  }

  declineRequest(appName: string, id: number): Observable<unknown> {
    return this.http.post(url(appName, apiPath`/requests/${id}/decline/`), {});
  }

  processScan(appName: string, code: string): Observable<BusinessCardRequest> {
    return this.http.get<BusinessCardRequest>(ApiUrls.fullUrl(appName, '/business-cards/scan/'), {
      params: { code },
    });
  }

  updateContact(
    appName: string,
    id: number,
    changes: Pick<BusinessCardRequest, 'notes'>,
  ): Observable<BusinessCardRequest> {
    return this.http.patch<BusinessCardRequest>(url(appName, apiPath`/requests/${id}/`), changes);
  }

  deleteContact(appName: string, id: number): Observable<unknown> {
    return this.http.delete(url(appName, apiPath`/requests/${id}/`));
  }

  downloadContact(appName: string, id: number): Observable<Blob> {
    return this.http.get(url(appName, apiPath`/download/${id}/`), { responseType: 'blob' });
  }

  downloadAllContacts(appName: string): Observable<Blob> {
    return this.http.get(url(appName, '/download/'), { responseType: 'blob' });
  }
}
