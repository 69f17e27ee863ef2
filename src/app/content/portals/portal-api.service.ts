/*
 * Talks to the portal endpoints of a module: three reads for the module, its apps and a single
 * app, and a post that authorises the move to another app. Paths come from one table and are
 * completed with the app name by ApiUrls.
 */
import { HttpClient, HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { PortalApp, PortalModuleData } from './portal.models';

/**
 * Ids go in from the outer resource to the inner: app(3, 12) gives /modules/3/portal/apps/12/.
 */
const PortalApiPaths = {
  module: (moduleId: number) => apiPath`/modules/${moduleId}/portal/`,
  apps: (moduleId: number) => apiPath`/modules/${moduleId}/portal/apps/`,
  app: (moduleId: number, id: number) => apiPath`/modules/${moduleId}/portal/apps/${id}/`,
  authorise: (moduleId: number, id: number) => apiPath`/modules/${moduleId}/portal/apps/${id}/authorize/`,
};

@Injectable({ providedIn: 'root' })
export class PortalApiService {
  private readonly http = inject(HttpClient);

  getPortalModule(appName: string, moduleId: number): Observable<PortalModuleData> {
    return this.http.get<PortalModuleData>(ApiUrls.fullUrl(appName, PortalApiPaths.module(moduleId)));
  }

  getPortalApps(appName: string, moduleId: number): Observable<PortalApp[]> {
    return this.http.get<PortalApp[]>(ApiUrls.fullUrl(appName, PortalApiPaths.apps(moduleId)));
  }

  getPortalApp(appName: string, moduleId: number, portalAppId: number): Observable<PortalApp> {
    return this.http.get<PortalApp>(ApiUrls.fullUrl(appName, PortalApiPaths.app(moduleId, portalAppId)));
  }

  /** The login for the other app comes in the answer's headers. */
  authorisePortalNavigation(
    appName: string,
    moduleId: number,
    portalAppId: number,
  ): Observable<HttpResponse<unknown>> {
    const url = ApiUrls.fullUrl(appName, PortalApiPaths.authorise(moduleId, portalAppId));
    // By default HttpClient hands over just the body, and the headers would be lost. The posted
    // object is empty since the path already names the app.
    return this.http.post(url, {}, { observe: 'response' });
  }
}
