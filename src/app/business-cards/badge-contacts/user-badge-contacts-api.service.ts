/*
 * Sends the requests for reading, adding and removing badge contacts, and for finding out whose
 * badge a code belongs to. The app name is part of each URL, so callers have to supply it.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { ReadOptions } from '@core/rest/background-request';
import { Person } from '@people/people.models';
import { PageAnswer } from '@ui/lists/list.models';
import { UserBadgeContactsOrder } from './user-badge-contacts.models';

@Injectable({ providedIn: 'root' })
export class UserBadgeContactsApiService {
  private readonly http = inject(HttpClient);

  getContacts(
    appName: string,
    params: { search: string; offset: number; limit: number; ordering: UserBadgeContactsOrder },
    options?: ReadOptions,
  ): Observable<PageAnswer<Person>> {
    const url = ApiUrls.fullUrl(appName, '/my-contacts/');
    // params comes after the spread, so the options can't replace the search, range or order.
    return this.http.get<PageAnswer<Person>>(url, { ...options, params });
  }

  /**
   * Answers with the person, which the reducer puts into the list without another read.
   */
  addContact(appName: string, personId: number): Observable<Person> {
    return this.http.post<Person>(ApiUrls.fullUrl(appName, '/my-contacts/'), { person_id: personId });
  }

  /**
   * Takes the person's id, the same one that addContact sends, not an id of the contact entry.
   */
  deleteContact(appName: string, personId: number): Observable<unknown> {
    return this.http.delete(ApiUrls.fullUrl(appName, apiPath`/my-contacts/${personId}/`));
  }

  /**
   * Gives the person for a code; the effects follow it with addContact to put that person in the
   * list.
   */
  scanBadge(appName: string, badgeCode: string): Observable<Person> {
    return this.http.get<Person>(ApiUrls.fullUrl(appName, '/badge-scanned/'), {
      params: { badge_code: badgeCode },
    });
  }
}
