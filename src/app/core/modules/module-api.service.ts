/*
 * Loads a single module of an app by its id, which apiPath puts into the address; each
 * subscription sends a request of its own.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { Module } from './module.models';

@Injectable({ providedIn: 'root' })
export class ModuleApiService {
  private readonly http = inject(HttpClient);

  getModule(appName: string, moduleId: string | number): Observable<Module> {
    return this.http.get<Module>(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/`));
  }
}
