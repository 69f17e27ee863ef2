/*
 * Reads custom fields, their values and their groups from the REST API of an app. Each method
 * builds the address from the app name, passes the query on unchanged and returns a cold
 * observable, so a request goes out per subscription.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { CustomFieldValue } from '@core/login/auth.models';
import { ApiUrls } from '@core/rest/api-urls';
import { CustomField, CustomFieldGroup } from './user-profile.models';

type Query = Record<string, string>;

@Injectable({ providedIn: 'root' })
export class CustomFieldsApiService {
  private readonly http = inject(HttpClient);

  getCustomFields(appName: string, params: Query): Observable<CustomField[]> {
    return this.http.get<CustomField[]>(ApiUrls.fullUrl(appName, ApiUrls.customFields), { params });
  }

  getCustomFieldValues(appName: string, params: Query): Observable<CustomFieldValue[]> {
    return this.http.get<CustomFieldValue[]>(ApiUrls.fullUrl(appName, ApiUrls.customValues), { params });
  }

  /**
   * The type leaves out `childFields`: callers get just the keys of a group's fields and have to
   * attach the fields themselves.
   */
  getCustomFieldGroups(appName: string, params: Query): Observable<Omit<CustomFieldGroup, 'childFields'>[]> {
    return this.http.get<CustomFieldGroup[]>(ApiUrls.fullUrl(appName, ApiUrls.customFieldGroups), { params });
  }
}
