/*
 * Reads the maps and the settings of the map modules over HTTP, both for an app given by name.
 * Nothing is sent until the returned observable is subscribed to, and a second subscription sends
 * a second request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { LocationMap, MapModuleSettings } from './map.models';

@Injectable({ providedIn: 'root' })
export class MapApiService {
  private readonly http = inject(HttpClient);

  /** Those of all the app's modules, with their pins. */
  getMaps(appName: string): Observable<LocationMap[]> {
    return this.http.get<LocationMap[]>(ApiUrls.fullUrl(appName, '/maps/'));
  }

  getModules(appName: string): Observable<MapModuleSettings[]> {
    return this.http.get<MapModuleSettings[]>(ApiUrls.fullUrl(appName, '/module-types/map/'));
  }
}
