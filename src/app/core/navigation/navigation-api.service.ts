/*
 * Loads the modules of an app in one GET request, with the options that inBackground gives;
 * nothing is sent until somebody subscribes.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { Module } from '@core/modules/module.models';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';

@Injectable({ providedIn: 'root' })
export class NavigationApiService {
  private readonly http = inject(HttpClient);

  getModules(appName: string): Observable<Module[]> {
    return this.http.get<Module[]>(ApiUrls.fullUrl(appName, '/modules/'), inBackground());
  }
}
