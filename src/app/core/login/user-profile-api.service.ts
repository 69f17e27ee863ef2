/*
 * Reads and changes a profile, its social links and its custom field values over HTTP, with the
 * app's name in every address. Saving a social link or a custom value goes through createOrUpdate,
 * which picks the request by whether the record has a uuid.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { SocialInfo } from '@core/api-model/social-info';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { AuthenticatedPerson, AuthenticatedPersonPatch, CustomFieldValue } from './auth.models';

@Injectable({ providedIn: 'root' })
export class UserProfileApiService {
  private readonly http = inject(HttpClient);

  patchUserProfile(appName: string, patch: AuthenticatedPersonPatch): Observable<AuthenticatedPerson> {
    return this.http.patch<AuthenticatedPerson>(ApiUrls.fullUrl(appName, ApiUrls.editProfile), patch);
  }

  getSocialInfo(appName: string): Observable<SocialInfo[]> {
    return this.http.get<SocialInfo[]>(ApiUrls.fullUrl(appName, '/social-info/'));
  }

  createOrUpdateSocialInfo(appName: string, info: SocialInfo): Observable<SocialInfo> {
    return this.createOrUpdate(ApiUrls.fullUrl(appName, '/social-info/'), info);
  }

  /**
   * The type demands a uuid, because the address of the record is built from it.
   */
  deleteSocialInfo(appName: string, { uuid }: SocialInfo & { uuid: string }): Observable<unknown> {
    return this.http.delete(ApiUrls.fullUrl(appName, apiPath`/social-info/${uuid}/`));
  }

  createOrUpdateCustomValue(appName: string, value: CustomFieldValue): Observable<CustomFieldValue> {
    return this.createOrUpdate(ApiUrls.fullUrl(appName, ApiUrls.customValues), value);
  }

  /**
   * The url has to end in a slash, since the uuid is appended directly: '/social-info/' with 'u1'
   * ends in '/social-info/u1/'. A missing or empty uuid creates the record by POST.
   */
  private createOrUpdate<T extends { uuid?: string }>(url: string, record: T): Observable<T> {
    return record.uuid
      ? this.http.patch<T>(url + apiPath`${record.uuid}/`, record)
      : this.http.post<T>(url, record);
  }
}
