/*
 * Reads an app's companies, their groups and the settings for showing them. The public methods
 * differ in path and query and share one private helper that builds the address. Nothing is cached
 * here: a subscription sends a request, and a failure reaches the subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import {
  CompaniesModuleSettings,
  Company,
  CompanyFieldVisibility,
  CompanyGroup,
  CompanySummary,
} from './companies.models';

/**
 * Has to name the fields of CompanySummary. One that is added to the type but not here would be
 * missing at runtime without a compile error.
 */
const LIST_FIELDS = 'company_name,location,id,groups,logo,background_header,accent_color,representatives';

@Injectable({ providedIn: 'root' })
export class CompaniesApiService {
  private readonly http = inject(HttpClient);

  getCompany(appName: string, companyId: number): Observable<Company> {
    return this.get(appName, apiPath`/companies/${companyId}/`, { expand: '~all' });
  }

  /** Every company of the app. */
  getCompanies(appName: string): Observable<CompanySummary[]> {
    // Representatives are not among the expanded fields, in line with CompanySummary, which holds
    // them as ids.
    return this.get(appName, '/companies/', { expand: 'location,groups', fields: LIST_FIELDS });
  }

  getCompaniesModule(appName: string, moduleId: number): Observable<CompaniesModuleSettings> {
    return this.get(appName, apiPath`/modules/${moduleId}/companies/`);
  }

  getCompanyGroups(appName: string): Observable<CompanyGroup[]> {
    return this.get(appName, '/companygroups/');
  }

  getCompanyFieldVisibility(appName: string): Observable<CompanyFieldVisibility> {
    return this.get(appName, '/companyvisibility/');
  }

  /**
   * T is a promise to the compiler and isn't checked against the response.
   */
  private get<T>(appName: string, path: string, params?: Record<string, string>): Observable<T> {
    return this.http.get<T>(ApiUrls.fullUrl(appName, path), { params });
  }
}
