/*
 * Talks to the server about the user's own card, the requests and the contacts. Requests and
 * contacts come from one endpoint and differ by their state. Rows that come back pass through
 * complete, so callers get cards of the same form from a list, an accepted request, a scan or an
 * update. HttpClient sends nothing until the returned observable is subscribed to, and sends again
 * on a second subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { injectDeletedPerson } from '@chat/deleted-person';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { PageResult } from '@ui/lists/list.models';
import { BusinessCardDesign, completeBusinessCard } from '../business-cards.models';
import { BusinessCardsApiPaths } from '../business-cards-api.service';
import { BusinessCardRequest, ContactsQuery } from './user-business-cards.models';

export type Range = Record<'offset' | 'limit', number>;

/**
 * For paths under the user's own business cards. The scan path lies outside them and is built with
 * ApiUrls directly.
 */
const url = (appName: string, path: string) => ApiUrls.fullUrl(appName, `/me/business-cards${path}`);

@Injectable({ providedIn: 'root' })
export class UserBusinessCardsApiService {
  private readonly http = inject(HttpClient);
  private readonly deletedPerson = injectDeletedPerson();

  saveMyCard(appName: string, design: BusinessCardDesign): Observable<BusinessCardDesign> {
    return this.http.patch<BusinessCardDesign>(
      ApiUrls.fullUrl(appName, BusinessCardsApiPaths.myCard),
      design,
    );
  }

  /** The card that people of the event start with. */
  getAppDesign(appName: string): Observable<BusinessCardDesign> {
    // This constant hides the url helper of the module for the rest of the method.
    const url = ApiUrls.fullUrl(appName, BusinessCardsApiPaths.design);
    return this.http.get<BusinessCardDesign>(url, inBackground());
  }

  getRequests(
    appName: string,
    range: Range,
    options?: ReadOptions,
  ): Observable<PageResult<BusinessCardRequest>> {
    return this.getPage(appName, { ...range, state: 'submitted' }, options);
  }

  getContacts(
    appName: string,
    query: Range & ContactsQuery,
    options?: ReadOptions,
  ): Observable<PageResult<BusinessCardRequest>> {
    // Asks for two states in one string, where getRequests asks for a single one. Search and
    // ordering go along as parameters, an empty search included.
    return this.getPage(appName, { ...query, state_in: 'accepted,returned' }, options);
  }

  acceptRequest(appName: string, id: number): Observable<BusinessCardRequest> {
    return this.http
      .post<BusinessCardRequest>(url(appName, apiPath`/requests/${id}/accept/`), {})
      .pipe(map(this.complete));
  }

  declineRequest(appName: string, id: number): Observable<unknown> {
    return this.http.post(url(appName, apiPath`/requests/${id}/decline/`), {});
  }

  processScan(appName: string, code: string): Observable<BusinessCardRequest> {
    return this.http
      .get<BusinessCardRequest>(ApiUrls.fullUrl(appName, '/business-cards/scan/'), { params: { code } })
      .pipe(map(this.complete));
  }

  updateContact(
    appName: string,
    id: number,
    changes: Pick<BusinessCardRequest, 'notes'>,
  ): Observable<BusinessCardRequest> {
    return this.http
      .patch<BusinessCardRequest>(url(appName, apiPath`/requests/${id}/`), changes)
      .pipe(map(this.complete));
  }

  deleteContact(appName: string, id: number): Observable<unknown> {
    return this.http.delete(url(appName, apiPath`/requests/${id}/`));
  }

  downloadContact(appName: string, id: number): Observable<Blob> {
    // Without the blob type HttpClient would try to parse the file as JSON.
    return this.http.get(url(appName, apiPath`/download/${id}/`), { responseType: 'blob' });
  }

  downloadAllContacts(appName: string): Observable<Blob> {
    return this.http.get(url(appName, '/download/'), { responseType: 'blob' });
  }

  private getPage(
    appName: string,
    params: Record<string, string | number>,
    options?: ReadOptions,
  ): Observable<PageResult<BusinessCardRequest>> {
    // The params come after the options, so they hold whatever the options bring. Rows are
    // completed in a copy of the page, whose other fields pass through unchanged.
    return this.http
      .get<PageResult<BusinessCardRequest>>(url(appName, '/requests/'), { ...options, params })
      .pipe(map((page) => ({ ...page, results: page.results.map(this.complete) })));
  }

  /**
   * An arrow function in a field, so it can be handed to map by itself and still reach this. The
   * deleted person is looked up on each call, not once at the start.
   */
  private readonly complete = (request: BusinessCardRequest): BusinessCardRequest => ({
    ...request,
    card: completeBusinessCard(request.card, this.deletedPerson()),
  });
}
