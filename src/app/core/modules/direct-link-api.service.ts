/*
 * Finds one direct link of an app by loading the whole list and picking the entry on the client.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { Module } from './module.models';

@Injectable({ providedIn: 'root' })
export class DirectLinkApiService {
  private readonly http = inject(HttpClient);

  /** Only in this list do direct links carry their actions. */
  getDirectLinkModule(appName: string, moduleId: string | number): Observable<Module | undefined> {
    // Both ids are compared as strings, so '12' from a route finds the module with id 12. Without
    // a match the result is undefined.
    return this.http
      .get<Module[]>(ApiUrls.fullUrl(appName, '/module-types/directlink/'))
      .pipe(map((modules) => modules.find(({ id }) => String(id) === String(moduleId))));
  }
}
